/** Throws when the text is not Base64. */
export const getBinaryFromBase64 = (text: string): Uint8Array =>
  Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
