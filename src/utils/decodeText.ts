/** What older Windows programs mean by the numbers from 128 to 159. */
export const WINDOWS_CHARACTERS = '€\u0081‚ƒ„…†‡ˆ‰Š‹Œ\u008dŽ\u008f\u0090‘’“”•–—˜™š›œ\u009džŸ';

// Not every device has a decoder for these.
const decodeWindowsText = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => WINDOWS_CHARACTERS[byte - 128] ?? String.fromCharCode(byte)).join('');

/** A text in UTF-8, or else as older Windows programs write it in the west. */
export function decodeText(content: ArrayBuffer | Uint8Array): string {
  const bytes = new Uint8Array(content);
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return decodeWindowsText(bytes);
  }
}
