import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';

const SCHEME = /^(https?|ftps?):\/\//i;

export const addhttp = (url: string): string => (SCHEME.test(url) ? url : `https://${url}`);

/** Leaves no way up in the addresses of pictures, also none that only shows once another is gone. */
export function advancedClearImgUrl(html: string): string {
  const cleared = html.replace('../', '');
  return cleared === html ? html : advancedClearImgUrl(cleared);
}

const toBase64Url = (bytes: Uint8Array): string =>
  btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replace(/=+$/, '');

const encode = (part: object): string => toBase64Url(utf8ToBytes(JSON.stringify(part)));

/** A token that the partner can check with the same key. */
export function encodeJWT(payload: object, key: string): string {
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
  return `${content}.${toBase64Url(hmac(sha256, utf8ToBytes(key), utf8ToBytes(content)))}`;
}
