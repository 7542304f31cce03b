const APOSTROPHES = /[‘’ʼ]/g;

/** Come along with what is pasted. Joiners are none of them: some Persian words differ by nothing else. */
const UNSEEN = /[\u00AD\u200B\u200E\u200F\u202A-\u202E\u2060\u2066-\u2069\uFEFF]/g;

/** Letters and digits as East Asian keyboards write them. */
const WIDE = /[\uFF01-\uFF5E]/g;
const WIDE_OFFSET = 0xfee0;

/**
 * For texts that are compared with what somebody has typed: phones put a space behind a word, and write apostrophes of
 * their own.
 */
export const evenOutTyping = (text: string): string =>
  text
    .replace(UNSEEN, '')
    .normalize('NFC')
    .replace(WIDE, (character) => String.fromCharCode(character.charCodeAt(0) - WIDE_OFFSET))
    .trim()
    .replace(/\s+/g, ' ')
    .replace(APOSTROPHES, "'");

/** Whether two texts are typed alike, in small letters or capitals. */
export const isSameTyping = (text: string, other: string): boolean =>
  evenOutTyping(text).toLowerCase() === evenOutTyping(other).toLowerCase();
