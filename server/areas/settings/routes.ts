/*
 * Answers the app's requests for dictionaries, parameter trees and merchant themes. Parameters are
 * looked up by code and cut to the depth asked for with `withLevels`; the dictionaries go out as
 * they were built at load.
 */
import type { ParamListRequest, ParamRequest, SysParam } from '@/records/params'
import { area, type Call } from '../../core/area'
import { refuse } from '../../core/envelope'
import { needs, present, rowsOf, textOf } from '../../core/forms'
import { dictionaries } from './dictionaries'
import { findParam, withLevels } from '../../world/params'
import { orgCode } from '../../world/sample-people'
import { officeOf } from '../../world/staff'
import { themeOf } from './themes'

interface TreeNode {
  value: string
  name: string
  children: TreeNode[]
}

/**
 * For routes where an unknown code must stop the request; the list route calls `findParam` itself,
 * as it passes over such codes.
 */
const known = (code: string | undefined) => findParam(code) ?? refuse(`参数 ${code} 不存在`)

/**
 * Calls itself for the children, so the tree keeps its full depth and ends at parameters whose
 * `children` is empty.
 */
const treeNode = ({ value1, paramName, children }: SysParam): TreeNode => ({
  value: value1,
  name: paramName,
  children: children.map(treeNode),
})

/**
 * Fetches the parent with one level below it and gives back that level without the parent.
 */
function choicesBelow({ body }: Pick<Call, 'body'>) {
  needs(body, { orgCode })
  return withLevels(known(textOf(body.parentParamCode)), 1).children
}

export default area(({ get, post }) => {
  post('/system/mobile/dict/getAllNew', ({ body }) => {
    needs(body, { orgCode })
    return dictionaries
  })
  get(['/system/mobile/dict/getAll', '/koru/mobile/dict/getAll'], () => dictionaries)

  post<ParamRequest>(['/system/mobile/param/selectSysParamAll', '/koru/mobile/param/selectSysParamAll'], ({ body }) => {
    // The level may come as an empty text, which `Number` turns into 0.
    needs(body, { orgCode, level: ['', 0, 1, 2] })
    return withLevels(known(body.paramCode), Number(body.level))
  })

  // Unknown codes add nothing to the answer, so it can be shorter than the list sent and must be
  // matched by code, not by position.
  post<ParamListRequest>('/system/mobile/param/selectSysParamList', ({ body }) => {
    needs(body, { orgCode })
    return rowsOf(body.paramList).flatMap(({ paramCode, level }) => {
      const param = findParam(paramCode)
      return param ? withLevels(param, Number(level)) : []
    })
  })

  post('/system/mobile/param/getparameters', choicesBelow)

  // Differs from the route above just in that the body must also name the caller's own merchant.
  post('/system/mobile/param/getParametersWithMerchNo', (call) => {
    needs(call.body, { merchNo: officeOf(call.user).merchNo })
    return choicesBelow(call)
  })

  // Takes codes joined by commas: "A,B" gives two trees in that order, and one unknown code
  // refuses the whole request.
  post('/system/mobile/param/getParamTreeByParents', ({ body }) => {
    needs(body, { orgCode })
    return textOf(body.parents)
      .split(',')
      .map((code) => treeNode(known(code)))
  })

  post<{ merchNo: string }>('/system/mobile/sysThemeSettings/getThemeSettings', ({ body }) => {
    needs(body, { orgCode, merchNo: present })
    return themeOf(body.merchNo)
  })
})
