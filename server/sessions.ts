import { randomBytes } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import type { Company, User } from './scenarios/types';

export interface Caller {
  company: Company;
  user: User;
}

/** Each API takes tokens of its own only. */
type Api = 'middleware' | 'mobile';

export interface Session extends Caller {
  api: Api;
  accessToken: string;
  refreshToken: string;
  isExpired: boolean;
  isRefreshSpent: boolean;
  /** The session whose refresh token brought this one. */
  origin?: Session;
}

export const createToken = (): string => randomBytes(32).toString('hex');

export function openSession(sessions: Session[], api: Api, { company, user }: Caller, origin?: Session): Session {
  const tokens = { accessToken: createToken(), refreshToken: createToken() };
  const session = { api, company, user, ...tokens, isExpired: false, isRefreshSpent: false, origin };
  sessions.push(session);
  return session;
}

export const findByToken = (sessions: Session[], api: Api, token: string | undefined): Session | undefined =>
  sessions.find((session) => session.api === api && session.accessToken === token && !session.isExpired);

export function findSession(sessions: Session[], api: Api, { headers }: FastifyRequest): Session | undefined {
  const [, token] = /^Bearer (.+)$/.exec(headers.authorization ?? '') ?? [];
  return findByToken(sessions, api, token);
}

/** The answer to a refresh can get lost: only the use of what it brought shows that it arrived. */
export function markUsed({ origin }: Session): void {
  if (origin) origin.isRefreshSpent = true;
}
