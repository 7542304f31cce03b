const APOSTROPHES = /[‘’ʼ]/g;

/**
 * For texts that are compared with what somebody has typed: phones put a space behind a word, and write apostrophes of
 * their own.
 */
export const evenOutTyping = (text: string): string => text.trim().replace(/\s+/g, ' ').replace(APOSTROPHES, "'");

/** Whether two texts are typed alike, in small letters or capitals. */
export const isSameTyping = (text: string, other: string): boolean =>
  evenOutTyping(text).toLowerCase() === evenOutTyping(other).toLowerCase();
