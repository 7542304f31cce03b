export interface Language {
  /** The English name. */
  label: string;
  /** A language tag, such as "fr-FR". */
  value: string;
  nativeName: string;
}

export interface CustomField {
  type: string;
  label: string;
  /** By the choice's id. */
  options: Record<string, { label: string }>;
  isRequired: boolean;
}

/** By id; a list that is empty at the platform is an empty list here. */
export type Languages = Record<string, Language> | never[];
export type CustomFields = Record<string, CustomField> | never[];

/** What the login and the registration have to know before there is a user. */
export interface SettingsState {
  languages?: Languages;
  customFields?: CustomFields;
}
