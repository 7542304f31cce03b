/** Both ways of writing Norwegian. */
const NORWEGIAN = /^n[bn](?=-|$)/;

/** The first one that has a code of two letters: "kok-IN" is Konkani, not Korean. */
export const chooseLanguage = (tags: readonly string[]): string | undefined =>
  tags.find((tag) => /^[a-z]{2}(?:-|$)/i.test(tag))?.replace(NORWEGIAN, 'no');
