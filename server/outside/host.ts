import { join } from 'node:path';
import { contentTypeOf, pathBelow, readIfThere } from '../files';
import type { Subject } from '../platform';

const FOLDER = join(__dirname, '../../public/packages');

/** The page and the worker that serve packages from the device. */
export const packagesHost: Subject = (scope, { ports }) => {
  scope.get<{ Params: { '*': string } }>('/*', async ({ params }, reply) => {
    const path = pathBelow(FOLDER, params['*'] || 'index.html');
    const file = await readIfThere(path);
    if (!file) return reply.callNotFound();

    // The packages lie above the worker's own folder.
    reply.header('Service-Worker-Allowed', '/').header('Cache-Control', 'no-cache');
    return reply.type(contentTypeOf(path)).send(file.toString().replace('%APP_PORT%', String(ports.app)));
  });
};
