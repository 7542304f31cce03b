import { drawPages, readPdf } from '../documentPages';
import { sendPart } from '../files';
import { refusal, type Subject } from '../platform';
import { findContent } from '../stepRecords';
import { drawWebPage, WEB_PAGE } from '../webPage';
import { nameOf } from './box';
import { linkFor } from './temporaryLinks';

/** The pages of a step's document, for whoever has the token of a learner. */
export const stepDocument: Subject = (scope, platform) => {
  scope.get<{ Params: { step: string }; Querystring: { token?: string } }>('/:step', async (request, reply) => {
    const { token } = request.query;
    const caller = platform.state.sessions.find((session) => session.accessToken === token && !session.isExpired);
    if (caller?.api !== 'middleware') throw refusal(403, 'The token opens nothing');
    const element = findContent(caller, Number(request.params.step));
    if (!element?.step) throw refusal(404, 'The user does not follow the course of this step');
    const { title, content } = element.step;
    const pages = content?.tempLink
      ? `<img src="${linkFor({ path: content.tempLink })}" alt="" width="100%">`
      : await drawPages(nameOf(content?.boxid));
    return reply.type(WEB_PAGE).send(drawWebPage(title, pages));
  });
};

/** Documents that lie on the web. */
export const demoDocuments: Subject = (scope) => {
  scope.get<{ Params: { name: string } }>('/:name.pdf', async (request, reply) => {
    const document = await readPdf(request.params.name);
    return document ? sendPart(request, reply.type('application/pdf'), document) : reply.callNotFound();
  });
};

/** What a viewer answers when it has too much to do: a page with nothing in it. */
const BLANK_PAGE = '<!DOCTYPE html><script src="/frame/bridge.js"></script>';

const viewer =
  (path: string, isBlank: (name: string) => boolean): Subject =>
  (scope) => {
    scope.get<{ Querystring: { url?: string } }>(path, async ({ query }, reply) => {
      const [, name = ''] = /([^/]+)\.pdf$/.exec(query.url ?? '') ?? [];
      return reply.type(WEB_PAGE).send(isBlank(name) ? BLANK_PAGE : drawWebPage(name, await drawPages(name)));
    });
  };

/** Two services that show the documents of others. */
export const firstViewer = viewer('/', (name) => name === 'leaflet');
export const secondViewer = viewer('/viewer', () => false);
