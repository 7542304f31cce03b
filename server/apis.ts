import type { FastifyInstance } from 'fastify';
import { type Access, type MiddlewareAccess, middlewareAccess, mobileAccess } from './access';
import type { Platform, Subject } from './platform';
import type { ServerFamily } from './scenarios/types';

/** Adds the calls of one subject to the middleware. */
export type MiddlewareSubject = (scope: FastifyInstance, access: MiddlewareAccess, platform: Platform) => void;

/** Adds the calls of one subject to the mobile API. */
export type MobileSubject = (scope: FastifyInstance, access: Access, platform: Platform) => void;

/** The middleware of one server family, which knows that family's companies only. */
export const middleware =
  (family: ServerFamily, subjects: MiddlewareSubject[]): Subject =>
  (scope, platform) => {
    answerInJson(scope);
    for (const subject of subjects) subject(scope, middlewareAccess(platform, family), platform);
  };

export const mobileApi =
  (subjects: MobileSubject[]): Subject =>
  (scope, platform) => {
    answerInJson(scope);
    for (const subject of subjects) subject(scope, mobileAccess(platform), platform);
  };

/** Here a text is JSON too, with its quotes. */
function answerInJson(scope: FastifyInstance): void {
  scope.addHook('preHandler', async (_request, reply) => {
    reply.type('application/json; charset=utf-8').serializer(JSON.stringify);
  });
}
