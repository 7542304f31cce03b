export const getBinaryFromBase64 = (text: string): Uint8Array =>
  Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** Of the text's UTF-8 bytes: `btoa` by itself takes no letter beyond Latin 1. */
export const toBase64 = (text: string): string => btoa(String.fromCharCode(...new TextEncoder().encode(text)));

/** The text whose UTF-8 bytes these are. */
export const fromBase64 = (text: string): string => new TextDecoder().decode(getBinaryFromBase64(text));
