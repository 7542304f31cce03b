import { join } from 'node:path';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { contentTypeOf, pathBelow, readIfThere, sendPart } from '../files';
import type { Subject } from '../platform';
import { drawWebPage, WEB_PAGE } from '../webPage';

const FOLDER = join(__dirname, '../films');

async function sendFilm(request: FastifyRequest<{ Params: { name: string } }>, reply: FastifyReply) {
  const path = pathBelow(FOLDER, request.params.name);
  const film = await readIfThere(path);
  if (!film) return reply.callNotFound();

  // Only of a film that it may read does a browser make a still picture.
  reply.header('Access-Control-Allow-Origin', '*').type(contentTypeOf(path));
  return sendPart(request, reply, film);
}

const PLAYER = drawWebPage(
  'Somebody else’s film',
  '<style>body { background: #fff }</style><video src="/demo/film.mp4" controls width="100%"></video>',
);

export const films: Subject = (scope) => {
  scope.get('/:name', sendFilm);
  // For narrow networks. The demo has one size of each.
  scope.get('/small/:name', sendFilm);
  scope.get('/player', async (_, reply) => reply.type(WEB_PAGE).send(PLAYER));
};

/** Recorded talks have a host of their own. */
export function serveRecordings(app: FastifyInstance): void {
  app.get('/:name', { constraints: { host: /^documents\./ } }, sendFilm);
}
