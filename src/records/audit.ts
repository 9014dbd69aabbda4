/**
 * The state of an application, named by the dictionary "merchAuditStatus": "0" pending, "1" first step passed,
 * "2" approved, "3" rejected, "4" rejected at the first step, "5" revoked, "6" in force.
 */
export type AuditStatus = '0' | '1' | '2' | '3' | '4' | '5' | '6'

/** The same where there may be no application yet. */
export type FormStatus = AuditStatus | ''

/** A row of an application's history. */
export interface AuditRecord {
  /** What happened, not a state: "0" rejected, "1" passed, "2" applied, "3" revoked. */
  auditStatus: '0' | '1' | '2' | '3'
  auditMessage: string
  auditOpinion: string
  createdTime: string
}

/** What the record of every application holds beside its form. */
export interface Audited {
  id: string
  applyNo: string
  auditStatus: AuditStatus
  /** The note of the last decision. */
  auditInfo: string
  applyTime: string
  applyName: string
  applyPhone: string
  /** Goes back unchanged with a decision. */
  permission: string
  auditRecords: AuditRecord[]
}

/** What the page of a form keeps of its application: empty texts before there is one. */
export interface ApplicationState extends Pick<Audited, 'id' | 'applyNo' | 'auditInfo'> {
  auditStatus: FormStatus
}

/** What every reviewer's decision carries. */
export interface Decision {
  /** "1" passes and "4" rejects at the first of two steps; "2" and "3" do so at the last. */
  auditStatus: '1' | '2' | '3' | '4'
  auditInfo: string
}
