/** What the companies of a platform know and have. Requests change it, so every start makes it anew. */
export type DemoData = object;

export const SCENARIOS: Record<string, () => DemoData> = {
  standard: () => ({}),
};
