import { join } from 'node:path';
import { contentTypeOf, pathBelow, readIfThere, sendPart } from '../files';
import type { Subject } from '../platform';

const FOLDER = join(__dirname, '../films');

export const films: Subject = (scope) => {
  scope.get<{ Params: { name: string } }>('/:name', async (request, reply) => {
    const path = pathBelow(FOLDER, request.params.name);
    const film = await readIfThere(path);
    if (!film) return reply.callNotFound();

    // Only of a film that it may read does a browser make a still picture.
    reply.header('Access-Control-Allow-Origin', '*').type(contentTypeOf(path));
    return sendPart(request, reply, film);
  });
};
