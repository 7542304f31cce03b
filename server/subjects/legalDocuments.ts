import type { LegalDocumentAnswer, LegalDocumentsAnswer } from '@/modules/legalDocuments/answers';
import type { MiddlewareSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { COUNT, toCursorPage } from '../paging';
import { refusal } from '../platform';
import { DOCUMENT_TYPES } from '../scenarios/documentTypes';
import type { Company, LegalDocument } from '../scenarios/types';
import type { Caller } from '../sessions';
import { readSigned } from '../signatures';
import { linkFor } from './temporaryLinks';

interface Query {
  size: string;
  sort?: 'createddate';
  order?: 'asc' | 'desc';
  search?: string;
  training?: string;
  path?: string;
  type?: string;
  /** The first day and the last one. */
  createddate?: string;
  after?: string;
}

const ID = { type: 'string', pattern: '^\\d+$' };

const QUERY = {
  type: 'object',
  required: ['size'],
  additionalProperties: false,
  properties: {
    size: COUNT,
    sort: { const: 'createddate' },
    order: { enum: ['asc', 'desc'] },
    search: { type: 'string' },
    training: ID,
    path: ID,
    type: ID,
    createddate: { type: 'string', pattern: '^\\d{4}-\\d\\d-\\d\\d_\\d{4}-\\d\\d-\\d\\d$' },
    after: { type: 'string' },
  },
};

const typeIdOf = ({ type }: LegalDocument): number => DOCUMENT_TYPES.indexOf(type) + 1;

const toAnswer = ({ courses, paths }: Company, { id, type, courseId, pathId, date }: LegalDocument) =>
  ({
    id,
    type,
    trainingTitle: courses.find((course) => course.id === courseId)?.title ?? null,
    trainingPathTitle: paths.find((path) => path.id === pathId)?.title ?? null,
    sendingDate: date,
  }) satisfies LegalDocumentAnswer;

/** Whether the days of a range, such as "2024-03-01_2024-03-05", hold the date. */
function isWithin(range: string, date: string | null): boolean {
  const [from = '', to = ''] = range.split('_');
  const day = date?.slice(0, 10) ?? '';
  return day >= from && day <= to;
}

function findDocuments({ company, user }: Caller, { search = '', training, path, type, createddate }: Query) {
  const isMeant = (id: number | undefined, wanted: string | undefined) => !wanted || String(id) === wanted;
  const words = search.trim().toLowerCase();
  return user.legalDocuments
    .filter(
      (document) =>
        isMeant(document.courseId, training) &&
        isMeant(document.pathId, path) &&
        isMeant(typeIdOf(document), type) &&
        (!createddate || isWithin(createddate, document.date)),
    )
    .map((document) => toAnswer(company, document))
    .filter(({ trainingTitle, trainingPathTitle }) =>
      `${trainingTitle ?? ''}\n${trainingPathTitle ?? ''}`.toLowerCase().includes(words),
    );
}

/** What was never sent comes last, whatever the order. */
const byDate =
  (order: Query['order'] = 'desc') =>
  ({ sendingDate: a }: { sendingDate: string | null }, { sendingDate: b }: { sendingDate: string | null }): number => {
    if (!a || !b) return Number(!a) - Number(!b);
    return order === 'asc' ? a.localeCompare(b) : b.localeCompare(a);
  };

/** What the user has documents of. A kind of filter without a choice is absent. */
function toFilters({ company, user }: Caller): LegalDocumentsAnswer['filters'] {
  const has = (field: 'courseId' | 'pathId', wanted: number) =>
    user.legalDocuments.some((document) => document[field] === wanted);
  const trainings = company.courses.filter(({ id }) => has('courseId', id));
  const paths = company.paths.filter(({ id }) => has('pathId', id));
  const types = DOCUMENT_TYPES.filter((name) => user.legalDocuments.some(({ type }) => type === name));
  return {
    ...(trainings.length > 0 && { trainings: trainings.map(({ id, title }) => ({ id, title })) }),
    ...(paths.length > 0 && { path: paths.map(({ id, title }) => ({ id, name: title })) }),
    ...(types.length > 0 && { types: types.map((name) => ({ id: DOCUMENT_TYPES.indexOf(name) + 1, name })) }),
  };
}

/** Whoever was given a token may have the programme that it was made for. */
function findProgram({ company }: Caller, documentId: string, token: string): string | undefined {
  const allowedId = readSigned<{ documentId: number }>(token)?.documentId;
  const programs = company.courses.flatMap(({ presentation }) => presentation.program ?? []);
  return programs.find(({ id }) => id === allowedId && String(id) === documentId)?.url;
}

function findOwnDocument({ company, user }: Caller, documentId: string): string | undefined {
  const document = user.legalDocuments.find(({ id }) => String(id) === documentId);
  if (!document) return undefined;
  const { type, trainingTitle, trainingPathTitle, sendingDate } = toAnswer(company, document);
  const { firstname, lastname } = user.profile;
  const lines = [
    `${company.name} has made this document for ${firstname} ${lastname}.`,
    trainingTitle && `Course: ${trainingTitle}`,
    trainingPathTitle && `Learning path: ${trainingPathTitle}`,
    sendingDate && `Sent on ${sendingDate.slice(0, 10)}`,
  ];
  // "tallySheet" is a tally sheet.
  const title = type
    .replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`)
    .replace(/^./, (letter) => letter.toUpperCase());
  return linkFor({ pages: [{ title, lines: lines.flatMap((line) => line || []) }] });
}

export const legalDocuments: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: Query }>(
    '/documents/mobile/getAllMyDocuments',
    { schema: { querystring: QUERY } },
    async (request): Promise<LegalDocumentsAnswer> => {
      const caller = callerOf(request);
      const found = findDocuments(caller, request.query).sort(byDate(request.query.order));
      const { items, next } = toCursorPage(found, request.query);
      return {
        data: items,
        // As it has to stand in the next address.
        metadata: { next_cursor: next ? encodeURIComponent(next) : null, items_number: found.length },
        filters: toFilters(caller),
      };
    },
  );

  scope.get<{ Params: { id: string }; Querystring: { token?: string } }>(
    '/documents/downloadDocument/:id',
    async (request) => {
      const caller = callerOf(request);
      const { id } = request.params;
      const { token } = request.query;
      const path = token === undefined ? findOwnDocument(caller, id) : findProgram(caller, id, token);
      if (!path) throw refusal(404, 'No such document');
      return { url: frontUrlOf(caller.company, request) + path };
    },
  );
};
