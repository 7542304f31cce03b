import { decodeHtmlEntities, escapeHtml, formatForFroala, truncateContent } from './htmlText';

/** Stand before and behind a part of a sentence that is drawn in its own way. */
const MARKERS = {
  BOLD_PLACEHOLDER: '**bold**',
  SEMI_BOLD_PLACEHOLDER: '**semibold**',
  COLOR_PLACEHOLDER: '**color**',
  CUSTOM_PLACEHOLDER: '**custom**',
  STYLE_PLACEHOLDER: '**style**',
} as const;

const ACCENTS = /[\u0300-\u036f]/g;

/** For comparing what somebody types with a title. */
const normalizeString = (text: string | null | undefined): string =>
  (text ?? '').toLowerCase().trim().normalize('NFD').replace(ACCENTS, '').normalize('NFC');

const capitalizeFirstLetter = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

const wrapText = (text: string | number, marker: string = MARKERS.BOLD_PLACEHOLDER): string =>
  `${marker}${text}${marker}`;

/** What can be done with a text before it is drawn. Components take the one of the kit, which also draws. */
export const TextFormatter = {
  ...MARKERS,
  escapeHtml,
  truncateContent,
  decodeHtmlEntities,
  normalizeString,
  capitalizeFirstLetter,
  formatForFroala,
  wrapText,
  wrapTextInColor: (text: string | number): string => wrapText(text, MARKERS.COLOR_PLACEHOLDER),
  wrapCustomText: (text: string | number): string => wrapText(text, MARKERS.CUSTOM_PLACEHOLDER),
  wrapTextInStyle: (text: string | number): string => wrapText(text, MARKERS.STYLE_PLACEHOLDER),
};
