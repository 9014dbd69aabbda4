import type { ParamListRequest, ParamRequest, SysParam } from '@/records/params'
import { area } from '../../core/area'
import { refuse } from '../../core/envelope'
import { rowsOf, textOf } from '../../core/forms'
import { dictionaries } from './dictionaries'
import { findParam, withLevels } from '../../world/params'
import { themeOf } from './themes'

interface TreeNode {
  value: string
  name: string
  children: TreeNode[]
}

const known = (code: string | undefined) => findParam(code) ?? refuse(`参数 ${code} 不存在`)

const treeNode = ({ value1, paramName, children }: SysParam): TreeNode => ({
  value: value1,
  name: paramName,
  children: children.map(treeNode),
})

export default area(({ get, post }) => {
  post('/system/mobile/dict/getAllNew', () => dictionaries)
  get(['/system/mobile/dict/getAll', '/koru/mobile/dict/getAll'], () => dictionaries)

  post<ParamRequest>(['/system/mobile/param/selectSysParamAll', '/koru/mobile/param/selectSysParamAll'], ({ body }) =>
    withLevels(known(body.paramCode), Number(body.level)),
  )

  post<ParamListRequest>('/system/mobile/param/selectSysParamList', ({ body }) =>
    rowsOf(body.paramList).flatMap(({ paramCode, level }) => {
      const param = findParam(paramCode)
      return param ? withLevels(param, Number(level)) : []
    }),
  )

  post<{ parentParamCode: string }>(
    ['/system/mobile/param/getparameters', '/system/mobile/param/getParametersWithMerchNo'],
    ({ body }) => withLevels(known(body.parentParamCode), 1).children,
  )

  post<{ parents: string }>('/system/mobile/param/getParamTreeByParents', ({ body }) =>
    textOf(body.parents)
      .split(',')
      .map((code) => treeNode(known(code))),
  )

  post<{ merchNo: string }>('/system/mobile/sysThemeSettings/getThemeSettings', ({ body }) => themeOf(body.merchNo))
})
