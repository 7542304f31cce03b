import { join } from 'node:path';
import { contentTypeOf, pathBelow, readIfThere } from '../files';
import { refusal, type Subject } from '../platform';
import { readSigned, sign } from '../signatures';

const FOLDER = join(__dirname, '..');

/** In milliseconds. */
const LIFETIME = 60_000;

/** Opens the file for a minute, for whoever has the link. Nothing in it tells what kind of file that is. */
export const linkFor = (path: string): string => `/demo/file?key=${sign({ path, end: Date.now() + LIFETIME })}`;

export const temporaryLinks: Subject = (scope) => {
  scope.get<{ Querystring: { key?: string } }>('/file', async ({ query }, reply) => {
    const link = readSigned<{ path: string; end: number }>(query.key);
    if (!link || link.end < Date.now()) throw refusal(404, 'The link has expired');
    const content = await readIfThere(pathBelow(FOLDER, link.path));
    return content ? reply.type(contentTypeOf(link.path)).send(content) : reply.callNotFound();
  });
};
