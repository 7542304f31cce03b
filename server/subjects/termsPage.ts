import type { Subject } from '../platform';
import { drawWebPage, WEB_PAGE } from '../webPage';

/** What people agree to who sign up. */
export const termsPage: Subject = (scope) => {
  scope.get('/termsofsale', async (_request, reply) =>
    reply.type(WEB_PAGE).send(drawWebPage('Terms of use', '<p>Learn what you like, and be kind to one another.</p>')),
  );
};
