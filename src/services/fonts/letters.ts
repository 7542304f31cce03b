/** Letters beyond those that every family has. */
type Letters = 'polish' | 'serbian' | 'vietnamese' | 'greek' | 'cyrillic' | 'others';

/** What a language is written in. All that are not named here need no more than every family has. */
const LETTERS: Record<string, Letters | undefined> = {
  pl: 'polish',
  sr: 'serbian',
  vi: 'vietnamese',
  el: 'greek',
  bg: 'cyrillic',
  ru: 'cyrillic',
  uk: 'cyrillic',
  ar: 'others',
  ja: 'others',
  ko: 'others',
  th: 'others',
  zh: 'others',
};

const LATIN: Letters[] = ['polish', 'serbian'];
const WITH_VIETNAMESE: Letters[] = [...LATIN, 'vietnamese'];
const WITH_GREEK_AND_CYRILLIC: Letters[] = [...WITH_VIETNAMESE, 'greek', 'cyrillic'];

/** What the files of each family hold. */
const WRITTEN: Record<string, Letters[] | undefined> = {
  arial: WITH_GREEK_AND_CYRILLIC,
  arial_narrow: WITH_VIETNAMESE,
  castellan: LATIN,
  fira_sans: WITH_GREEK_AND_CYRILLIC,
  gill_sans: WITH_VIETNAMESE,
  gilroy: [],
  lato: WITH_GREEK_AND_CYRILLIC,
  veraxis: LATIN,
  open_sans: WITH_GREEK_AND_CYRILLIC,
  quicksand: WITH_VIETNAMESE,
  roboto_condensed: WITH_GREEK_AND_CYRILLIC,
  verdana: WITH_GREEK_AND_CYRILLIC,
  univers_lt_std: WITH_VIETNAMESE,
  mont_serrat: [...WITH_VIETNAMESE, 'cyrillic'],
  poppins: LATIN,
  roboto: WITH_GREEK_AND_CYRILLIC,
  ibm_plex_sans: WITH_GREEK_AND_CYRILLIC,
  ibm_plex_sans_condensed: WITH_VIETNAMESE,
  inter: WITH_GREEK_AND_CYRILLIC,
  century_gothic: WITH_VIETNAMESE,
  archivo: WITH_VIETNAMESE,
};

/** Whether the family has all letters of the language. Single ones from elsewhere would stand thin in a bold word. */
export function canWrite(family: string, locale: string): boolean {
  const letters = LETTERS[locale.slice(0, 2)];
  return !letters || WRITTEN[family]?.includes(letters) === true;
}
