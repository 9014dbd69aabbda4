export interface DictEntry {
  dictKey: string
  dictValue: string
  dictName: string
  /** "00000000" holds for every organisation. */
  orgCode: string
}

/** All dictionaries by type ("textList"). */
export type Dictionaries = Record<string, DictEntry[]>

export interface SysParam {
  paramCode: string
  paramName: string
  value1: string
  value2: string
  value3: string
  desc: string
  /** The place of a choice among the others. */
  paramSort?: number
  /** As deep as the `level` that was asked for. */
  children: SysParam[]
}

export interface ParamRequest {
  orgCode: string
  paramCode: string
  level: string | number
}

export interface ParamListRequest {
  orgCode: string
  paramList: Pick<ParamRequest, 'paramCode' | 'level'>[]
}

export interface ThemeSetting {
  paramCode: string
  /** JSON text of a list; which records it holds depends on `paramCode`. */
  useParamConfigJson: string
}

export interface ThemeColourSetting {
  code: string
  themesColor: string
  notActiveColor: string
  lightTheme: string
  isDefault: number
}
