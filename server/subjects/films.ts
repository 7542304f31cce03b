import { join } from 'node:path';
import { contentTypeOf, pathBelow, readIfThere } from '../files';
import type { Subject } from '../platform';

const FOLDER = join(__dirname, '../films');

/** Where the asked part begins, and where it has ended. Nothing for whoever asks for all, or for several parts. */
function readRange(header: string | undefined, size: number): [number, number] | undefined {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (first) return [Number(first), last ? Math.min(Number(last) + 1, size) : size];
  if (last) return [Math.max(size - Number(last), 0), size];
}

export const films: Subject = (scope) => {
  scope.get<{ Params: { name: string } }>('/:name', async ({ params, headers }, reply) => {
    const path = pathBelow(FOLDER, params.name);
    const film = await readIfThere(path);
    if (!film) return reply.callNotFound();

    // Only of a film that it may read does a browser make a still picture.
    reply.headers({ 'Access-Control-Allow-Origin': '*', 'Accept-Ranges': 'bytes' }).type(contentTypeOf(path));
    const range = readRange(headers.range, film.length);
    if (!range) return film;

    const [start, end] = range;
    if (start >= end) return reply.code(416).header('Content-Range', `bytes */${film.length}`).send();
    reply.code(206).header('Content-Range', `bytes ${start}-${end - 1}/${film.length}`);
    return film.subarray(start, end);
  });
};
