import { join } from 'node:path';
import { contentTypeOf, pathBelow, readIfThere } from '../files';
import type { Subject } from '../platform';

const FOLDER = join(__dirname, '../pictures');

export const pictures: Subject = (scope) => {
  scope.get<{ Params: { company: string; name: string } }>('/:company/:name', async ({ params }, reply) => {
    const path = pathBelow(FOLDER, `${params.company}/${params.name}`);
    const picture = await readIfThere(path);
    if (!picture) return reply.callNotFound();
    // Apps that start without a network show those that they know.
    return reply.header('Cache-Control', 'max-age=86400').type(contentTypeOf(path)).send(picture);
  });
};
