export interface QuickLink {
  name: string;
  /** Empty where the learner has no such page. */
  url: string;
  /** Pages of the learner's own have none, and open inside the app. */
  openLinkIn?: 'browser' | 'webview';
}

/** Pages of the maker's own group. */
export interface QuickLinkSettings {
  /** Custom fields that hold the address of a learner's own page, each with the name of its link. */
  own: [label: string, name: string][];
  /** For everybody. */
  common: QuickLink[];
}

export const getDemoQuickLinks = (site: string): QuickLinkSettings => ({
  own: [
    ['Pay slips page', 'Pay slips'],
    ['Time sheet page', 'Time sheet'],
    ['Expenses page', 'Expenses'],
    ['Holidays page', 'Holidays'],
    ['Health insurance page', 'Health insurance'],
    ['Company car page', 'Company car'],
    ['Canteen page', 'Canteen'],
  ],
  common: [
    { name: 'Webmail', url: `${site}/webmail`, openLinkIn: 'browser' },
    { name: 'Complaints', url: `${site}/complaints`, openLinkIn: 'webview' },
  ],
});
