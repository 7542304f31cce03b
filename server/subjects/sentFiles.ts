import { contentTypeOf, sendPart } from '../files';
import type { Subject } from '../platform';

/** On the app's own origin a page would run with the app's rights, and so would the script in a drawing. */
const HARMLESS = /^(?:image\/(?!svg)|video\/|audio\/|application\/pdf$)/;

/** What users have sent. */
export const sentFiles: Subject = (scope, platform) => {
  scope.get<{ Params: { key: string } }>('/:key/:name', async (request, reply) => {
    const file = platform.state.files.find(({ key }) => key === request.params.key);
    if (!file) return reply.callNotFound();

    const type = contentTypeOf(file.name.toLowerCase());
    reply.type(type).header('X-Content-Type-Options', 'nosniff');
    if (!HARMLESS.test(type)) reply.header('Content-Disposition', 'attachment');
    return sendPart(request, reply, file.content);
  });
};
