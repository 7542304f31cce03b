import { join } from 'node:path';
import { contentTypeOf, pathBelow, readIfThere } from '../files';
import { createPdf, type Page } from '../papers';
import { refusal, type Subject } from '../platform';
import { readSigned, sign } from '../signatures';

const FOLDER = join(__dirname, '..');

/** In milliseconds. */
const LIFETIME = 60_000;

/** A file of this platform, or the pages of a document that is made when somebody opens it. */
type Content = { path: string } | { pages: Page[] };

/** Opens it for a minute, for whoever has the link. Nothing in that tells what kind of file it is. */
export const linkFor = (content: Content): string =>
  `/demo/file?key=${sign({ ...content, end: Date.now() + LIFETIME })}`;

export const temporaryLinks: Subject = (scope) => {
  scope.get<{ Querystring: { key?: string } }>('/file', async ({ query }, reply) => {
    const link = readSigned<Content & { end: number }>(query.key);
    if (!link || link.end < Date.now()) throw refusal(404, 'The link has expired');
    if ('pages' in link) return reply.type('application/pdf').send(createPdf(link.pages));
    const content = await readIfThere(pathBelow(FOLDER, link.path));
    return content ? reply.type(contentTypeOf(link.path)).send(content) : reply.callNotFound();
  });
};
