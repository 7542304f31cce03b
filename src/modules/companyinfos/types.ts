type Received = Record<string, unknown> | null | undefined;

/** Settings by section; `activated` false switches a section off. */
export type CompanySettings = Record<string, Record<string, unknown> | null | undefined>;

/** As the platform sends it. A field that an answer lacks is absent. */
export interface CompanyInfos {
  company?: Received;
  infos?: Received;
  plans?: Received;
  versions?: Received;
  settings?: CompanySettings | null;
  ldaps?: Received;
}

export interface CompanyInfosState extends CompanyInfos {
  /** When the information was stored, in milliseconds. */
  lastFetchDate: number | null;
}
