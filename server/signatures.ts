import { createHmac, randomBytes } from 'node:crypto';

const SECRET = randomBytes(32);

const seal = (text: string): string => createHmac('sha256', SECRET).update(text).digest('base64url');

/** The same content in a form that anybody can read and only this platform can make. */
export function sign(content: object): string {
  const text = Buffer.from(JSON.stringify(content)).toString('base64url');
  return `${text}.${seal(text)}`;
}

/** Nothing for what was not signed here. */
export function readSigned<Content extends object>(signed: unknown): Content | undefined {
  const [text = '', ownSeal] = String(signed).split('.');
  return ownSeal === seal(text) ? JSON.parse(Buffer.from(text, 'base64url').toString()) : undefined;
}
