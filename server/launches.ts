import { createHmac, randomBytes } from 'node:crypto';

type Fields = Record<string, string>;

interface SignedRequest {
  method: string;
  /** With its query, whose fields are signed as well. */
  address: string;
  fields: Fields;
  secret: string;
  tokenSecret?: string;
}

/** Stricter than the browsers' own. */
const encode = (text: string): string =>
  encodeURIComponent(text).replace(/[!'()*]/g, (letter) => `%${letter.charCodeAt(0).toString(16).toUpperCase()}`);

/** The signature of OAuth 1.0, by HMAC-SHA1. */
export function signRequest({ method, address, fields, secret, tokenSecret = '' }: SignedRequest): string {
  const { origin, pathname, searchParams } = new URL(address);
  const { oauth_signature: _, ...signed } = fields;
  const pairs = [...searchParams, ...Object.entries(signed)]
    // Sorted by name, then by value: nothing that is encoded comes before a space.
    .map((pair) => pair.map(encode).join(' '))
    .sort()
    .map((pair) => pair.replace(' ', '='));
  const text = [method.toUpperCase(), origin + pathname, pairs.join('&')].map(encode).join('&');
  return createHmac('sha1', `${encode(secret)}&${encode(tokenSecret)}`)
    .update(text)
    .digest('base64');
}

/** What the platform and the demo tool have agreed on. */
const KEY = 'platform';
const SECRET = randomBytes(32).toString('hex');

/** Seconds that a launch may be on its way. */
const PATIENCE = 5 * 60;

const now = (): number => Math.floor(Date.now() / 1000);

/** What a learner's browser takes to the tool by POST. */
export function createLaunch(address: string, fields: Fields): { fields: Fields; signature: string } {
  const complete = {
    ...fields,
    lti_message_type: 'basic-lti-launch-request',
    lti_version: 'LTI-1p0',
    oauth_callback: 'about:blank',
    oauth_consumer_key: KEY,
    oauth_nonce: randomBytes(16).toString('hex'),
    oauth_signature_method: 'HMAC-SHA1',
    oauth_timestamp: String(now()),
    oauth_version: '1.0',
  };
  return { fields: complete, signature: signRequest({ method: 'POST', address, fields: complete, secret: SECRET }) };
}

const takenNonces = new Set<string>();

/** Whether the platform has sent it, not long ago, and for the first time. */
export function takeLaunch(address: string, fields: Fields): boolean {
  const { oauth_nonce: nonce = '', oauth_timestamp: time, oauth_signature: signature } = fields;
  const isValid =
    signature === signRequest({ method: 'POST', address, fields, secret: SECRET }) &&
    Math.abs(now() - Number(time)) <= PATIENCE &&
    !takenNonces.has(nonce);
  if (isValid) takenNonces.add(nonce);
  return isValid;
}
