const APOSTROPHES = /[‘’ʼ]/g;

/**
 * For texts that are compared with what somebody has typed: phones put a space behind a word, and write apostrophes of
 * their own.
 */
export const evenOutTyping = (text: string): string => text.trim().replace(/\s+/g, ' ').replace(APOSTROPHES, "'");
