export interface KeywordItem {
  id: number | string;
  label: string;
  /** What is shown, searched and chosen. Two items of the same name are one choice. */
  name: string;
}
