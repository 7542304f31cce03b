import { join } from 'node:path';
import type { FastifyRequest } from 'fastify';
import type { BoxCopyAnswer, BoxFileAnswer } from '@/modules/documents/answers';
import { readPdf } from '../documentPages';
import { contentTypeOf, readIfThere } from '../files';
import { drawPage } from '../papers';
import { PAPERS } from '../paperTexts';
import { refusal, type Subject } from '../platform';
import { readSigned, sign } from '../signatures';
import { drawWebPage, WEB_PAGE } from '../webPage';

const FOLDER = join(__dirname, '../box');

interface StoredDocument {
  name: string;
  /** Made by the store, so that devices can show it. */
  copy?: { name: string; details: BoxCopyAnswer };
  /** What the store's own viewer shows. */
  view: string;
}

const DOCUMENTS = new Map<string, StoredDocument>([
  [
    '7001',
    {
      name: 'handbook.docx',
      copy: { name: 'handbook.pdf', details: { representation: 'pdf', status: { state: 'success' } } },
      view: '<p>Wear your shoes with steel caps from the gate on.</p><p>Forklifts have the right of way.</p>',
    },
  ],
  [
    '7002',
    {
      name: 'floor.png',
      copy: {
        name: 'floor.jpg',
        details: { representation: 'jpg', properties: { dimensions: '1024x1024' }, status: { state: 'pending' } },
      },
      view: '<p>The way out is at the end of the storage room.</p>',
    },
  ],
  [
    '7004',
    {
      name: 'timetable.docx',
      copy: { name: 'timetable.pdf', details: { representation: 'pdf', status: { state: 'success' } } },
      view: (PAPERS.get('timetable') ?? []).map(drawPage).join(''),
    },
  ],
  ['7003', { name: 'drill.mp4', view: '<video src="/demo/film.mp4" controls style="width: 100%"></video>' }],
]);

/** Films are large, and the platform has one already. */
const PATHS = new Map([['drill.mp4', join(__dirname, '../films/film.mp4')]]);

const withoutEnding = (name: string): string => name.replace(/\.\w+$/, '');

/** Of a document's pages: those of "handbook.docx" are "handbook". */
export const nameOf = (id: unknown): string => withoutEnding(DOCUMENTS.get(String(id))?.name ?? '');

/** In milliseconds, that of a link to the viewer. */
const LIFETIME = 60_000;

function find(id: string): StoredDocument {
  const document = DOCUMENTS.get(id);
  if (!document) throw refusal(404, 'No such document');
  return document;
}

const storeOf = ({ protocol, host }: FastifyRequest): string => `${protocol}://${host}/box`;

/** Documents of the company that somebody else's service keeps. */
export const box: Subject = (scope, { launch }) => {
  const check = ({ headers }: FastifyRequest) => {
    if (headers.authorization !== `Bearer ${launch.build.BOX_TOKEN}`) throw refusal(401, 'Unknown key');
  };

  scope.get<{ Params: { id: string }; Querystring: { fields?: string } }>('/2.0/files/:id', async (request) => {
    check(request);
    const { id } = request.params;
    const { name, copy } = find(id);
    const contents = `${storeOf(request)}/content/${id}`;
    const entries = copy
      ? [{ ...copy.details, content: { url_template: `${contents}/${copy.name}{+asset_path}` } }]
      : [];
    const answer: Required<BoxFileAnswer> = {
      extension: name.replace(/.*\./, ''),
      authenticated_download_url: `${contents}/${name}`,
      representations: { entries },
      expiring_embed_link: { url: `${storeOf(request)}/view/${sign({ id, end: Date.now() + LIFETIME })}` },
    };
    const wanted = request.query.fields?.split(',') ?? [];
    return Object.fromEntries(Object.entries(answer).filter(([field]) => wanted.includes(field)));
  });

  scope.get<{ Params: { id: string; name: string } }>('/content/:id/:name', async (request, reply) => {
    check(request);
    const { id, name } = request.params;
    // One that is still being made has no file yet.
    const isKnown = [find(id).name, find(id).copy?.name].includes(name);
    const content =
      isKnown && ((await readIfThere(PATHS.get(name) ?? join(FOLDER, name))) ?? (await readPdf(withoutEnding(name))));
    return content ? reply.type(contentTypeOf(name)).send(content) : reply.callNotFound();
  });

  /** Whoever has the link sees the document. */
  scope.get<{ Params: { token: string } }>('/view/:token', async ({ params }, reply) => {
    const link = readSigned<{ id: string; end: number }>(params.token);
    if (!link || link.end < Date.now()) throw refusal(404, 'The link has expired');
    const { name, view } = find(link.id);
    return reply.type(WEB_PAGE).send(drawWebPage(name, view));
  });
};
