/*
 * Opens the pages that offer schools, countries or sites and looks for one known entry in each.
 */
import type { Row } from '../support/row'

const as = '13800000002'

export default [
  { route: '/pages/vivew/campusCampus/campus', as, shows: '北京市东城区实验小学' },
  { route: '/pages/vivew/commNew/commCoutry', as, shows: '阿根廷' },
  {
    route: '/pages_A/vivew/information/studySchool',
    as,
    // fill throws if more than one input matches.
    act: (app) => app.top.locator('input').fill('北京'),
    shows: '北京体育大学',
  },
  { route: '/pages_A/vivew/mobileoffice/AllSiteDetails/AllSiteDetails', as, shows: '海淀青少年篮球公园' },
] satisfies Row[]
