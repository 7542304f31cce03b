import { join } from 'node:path';
import dayjs from 'dayjs';
import type { FastifyRequest } from 'fastify';
import type {
  AvailableResourcesAnswer,
  FolderAnswer,
  RecentlyViewedAnswer,
  ResourceAnswer,
  ResourceContentAnswer,
} from '@/modules/resources/answers';
import type { MobileSubject } from '../apis';
import { fromToday } from '../dates';
import { readPdf } from '../documentPages';
import { contentTypeOf, pathBelow, readIfThere } from '../files';
import { completeText, frontUrlOf } from '../frontUrl';
import { COUNT, readGroup, toPage } from '../paging';
import { refusal } from '../platform';
import type { Library, LibraryFile, LibraryFolder } from '../scenarios/types';
import { type Caller, findByToken } from '../sessions';
import { isOn } from './catalog';

const PAGE_SIZE = '20';

/** Contents have ids of their own. */
const FIRST_CONTENT_ID = 900;

/** Who has filled the library. */
const CREATOR = { username: 'academy' };

/** By the ending of a film's or document's address. */
const READERS: Record<string, ((name: string) => Promise<Buffer | null>) | undefined> = {
  mp4: (name) => readIfThere(pathBelow(join(__dirname, '../films'), `${name}.mp4`)),
  pdf: readPdf,
};

const DAY = { type: 'string', format: 'date' };

const QUERY = {
  type: 'object',
  additionalProperties: false,
  properties: {
    page: { ...COUNT, default: '1' },
    search: { type: 'string', default: '' },
    'createdAt[startDate]': DAY,
    'createdAt[endDate]': DAY,
  },
  patternProperties: { '^type\\[\\d+\\]$': { enum: ['folder', 'document', 'video', 'iframe', 'text'] } },
};

interface Query {
  page: string;
  search: string;
}

const IDS = {
  type: 'object',
  additionalProperties: false,
  required: ['resourcesIds[]'],
  properties: {
    'resourcesIds[]': { anyOf: [{ type: 'string' }, { type: 'array', items: { type: 'string' } }] },
  },
};

const VIEW = {
  type: 'object',
  additionalProperties: false,
  required: ['name', 'provider'],
  properties: { name: { const: 'view' }, provider: { const: 'Mobile App' } },
};

interface OfOne {
  Params: { id: string };
}

const dateOf = (age: number): string => fromToday(-age, '12:00:00', true);

function findFile({ files }: Library, id: unknown): LibraryFile {
  const file = files.find((candidate) => candidate.id === Number(id));
  if (!file) throw refusal(404, 'The library has no such resource');
  return file;
}

/** With the folder itself. */
const foldersBelow = ({ folders }: Library, id: number): number[] => [
  id,
  ...folders
    .filter(({ parentId }) => parentId === id)
    .flatMap((folder) => foldersBelow({ folders, files: [] }, folder.id)),
];

function toFolderAnswer(library: Library, folder: LibraryFolder, frontUrl: string): ResourceAnswer {
  const places = foldersBelow(library, folder.id);
  const { id, title, parentId } = folder;
  return {
    id,
    type: 'folder',
    title,
    createdAt: dateOf(folder.age),
    updatedAt: dateOf(folder.changedAgo),
    logoUrl: folder.image && frontUrl + folder.image,
    creator: CREATOR,
    parentId,
    nbFiles: library.files.filter((file) => places.includes(file.parentId)).length,
    canDownload: false,
  };
}

const toFileAnswer = ({ id, type, title, parentId, age, isDownloadable }: LibraryFile): ResourceAnswer => ({
  id,
  type,
  title,
  createdAt: dateOf(age),
  updatedAt: dateOf(age),
  logoUrl: null,
  creator: CREATOR,
  parentId,
  canDownload: isDownloadable,
});

type Test = (resource: ResourceAnswer) => boolean;

/** Both days belong to the range. Nothing when all is wanted. */
function readFilters(query: Query): Test | undefined {
  const types = readGroup(query, 'type').map(([, type]) => type);
  const days = readGroup(query, 'createdAt');
  const search = query.search.toLowerCase();
  if (!search && types.length === 0 && days.length === 0) return undefined;

  const { startDate = '', endDate = '9999-12-31' } = Object.fromEntries(days);
  return ({ title, type, createdAt }) => {
    const day = dayjs.utc(String(createdAt)).local().format('YYYY-MM-DD');
    const isTyped = types.length === 0 || types.includes(type);
    return isTyped && title.toLowerCase().includes(search) && day >= startDate && day <= endDate;
  };
}

/** With filters, the answer covers all that lies below the folder. */
function listFolder(library: Library, id: number, query: Query, frontUrl: string): ResourceAnswer[] {
  const isWanted = readFilters(query);
  const places = isWanted ? foldersBelow(library, id) : [id];
  const isThere = ({ parentId }: { parentId: number }) => places.includes(parentId);
  const all = [
    ...library.folders.filter(isThere).map((folder) => toFolderAnswer(library, folder, frontUrl)),
    ...library.files.filter(isThere).map(toFileAnswer),
  ];
  return isWanted ? all.filter(isWanted) : all;
}

function toContent({ id, type, title, isDownloadable, content }: LibraryFile, frontUrl: string): ResourceContentAnswer {
  return {
    id,
    title,
    type,
    downloadable: isDownloadable,
    content: {
      id: FIRST_CONTENT_ID + id,
      type: 'upload',
      url: content.url && frontUrl + content.url,
      boxId: null,
      content: content.content && completeText(content.content, frontUrl),
      extension: content.extension,
    },
  };
}

/** What the learner gets to keep. Nothing of a web page. */
async function readContent({ content: { url, content, extension } }: LibraryFile, frontUrl: string) {
  if (content) return { extension: 'html', bytes: Buffer.from(completeText(content, frontUrl)) };
  const [, name = ''] = /([^/]+)\.\w+$/.exec(url ?? '') ?? [];
  const bytes = extension && (await READERS[extension]?.(name));
  return bytes ? { extension, bytes } : undefined;
}

/** A caller whose company has a library. */
function toReader(caller: Caller): Caller {
  if (!isOn(caller.company, 'catalog', 'activated_resourcelibrary')) throw refusal(403, 'The company has no library');
  return caller;
}

/** What the company keeps for its people beside the courses. */
export const resources: MobileSubject = (scope, { callerOf }, platform) => {
  const readerOf = (request: FastifyRequest): Caller => toReader(callerOf(request));

  scope.get<OfOne & { Querystring: Query }>(
    '/resources/:id',
    { schema: { querystring: QUERY } },
    async (request): Promise<FolderAnswer> => {
      const { company } = readerOf(request);
      const { library } = company;
      const id = Number(request.params.id);
      if (id !== 0 && !library.folders.some((folder) => folder.id === id)) {
        throw refusal(404, 'The library has no such folder');
      }
      const found = listFolder(library, id, request.query, frontUrlOf(company, request));
      const { items, page, pages, count } = toPage(found, { page: request.query.page, limit: PAGE_SIZE });
      return { data: items, page, nbPages: pages, nbResults: count, limitExceeded: false };
    },
  );

  scope.get('/resources/recently-viewed', async (request): Promise<RecentlyViewedAnswer[]> => {
    const { company, user } = readerOf(request);
    return user.viewedResources.map((viewed) => {
      const { id, title, type, createdAt, logoUrl } = toFileAnswer(findFile(company.library, viewed));
      return { id, title, type, createdAt, logoUrl, user: CREATOR };
    });
  });

  scope.get<OfOne>('/resources/content/:id', async (request): Promise<ResourceContentAnswer> => {
    const { company } = readerOf(request);
    return toContent(findFile(company.library, request.params.id), frontUrlOf(company, request));
  });

  scope.post<OfOne>('/resources/add/data/:id', { schema: { body: VIEW } }, async (request) => {
    const { company, user } = readerOf(request);
    const { id } = findFile(company.library, request.params.id);
    user.viewedResources = [id, ...user.viewedResources.filter((viewed) => viewed !== id)];
    return {};
  });

  scope.get<{ Querystring: { 'resourcesIds[]': string | string[] } }>(
    '/resources/available-resources-ids',
    { schema: { querystring: IDS } },
    async (request): Promise<AvailableResourcesAnswer> => {
      const asked = [request.query['resourcesIds[]']].flat().map(Number);
      const { files } = readerOf(request).company.library;
      return files.filter(({ id }) => asked.includes(id)).map(({ id, title }) => ({ id, title }));
    },
  );

  /** For whoever opens the address: the token in it alone tells the user and the company. */
  scope.get<OfOne & { Querystring: { bearer?: string } }>('/resources/download/:id', async (request, reply) => {
    const session = findByToken(platform.state.sessions, 'mobile', request.query.bearer);
    if (!session) throw refusal(401, 'The access token is unknown or expired');
    const { company } = toReader(session);
    const file = findFile(company.library, request.params.id);
    const content = file.isDownloadable && (await readContent(file, frontUrlOf(company, request)));
    if (!content) throw refusal(404, 'This resource cannot be downloaded');
    const name = `${file.title}.${content.extension}`;
    return reply
      .type(contentTypeOf(name))
      .header('Content-Disposition', `attachment; filename*=UTF-8''${encodeURIComponent(name)}`)
      .send(content.bytes);
  });
};
