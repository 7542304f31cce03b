import type { FastifyRequest } from 'fastify';
import { type Platform, refusal } from './platform';
import type { Company, ServerFamily } from './scenarios/types';
import { type Caller, findSession, markUsed } from './sessions';

/** The name that the app has at the middleware, beside its key. */
const APP_NAME = 'pellmar-app';

/** Who may call. Whoever may not is refused there and then. */
export interface Access {
  /** The signed-in user, and the company that the call is about. */
  callerOf: (request: FastifyRequest) => Caller;
}

export interface MiddlewareAccess extends Access {
  /** For what the app itself asks before anybody has signed in. */
  checkApp: (request: FastifyRequest) => void;
  /** The same where the call is about one company. */
  companyOf: (request: FastifyRequest) => Company;
  /** Companies of other server families are unknown here. */
  findCompany: (subdomain: unknown) => Company | undefined;
}

export function middlewareAccess(platform: Platform, family: ServerFamily): MiddlewareAccess {
  const credentials = Buffer.from(`${APP_NAME}:${platform.launch.build.APP_KEY}`).toString('base64');

  const findCompany: MiddlewareAccess['findCompany'] = (subdomain) =>
    platform.state.data.companies.find((company) => company.family === family && company.subdomain === subdomain);

  const checkApp: MiddlewareAccess['checkApp'] = ({ headers }) => {
    if (headers.authorization !== `Basic ${credentials}`) throw refusal(401, 'Unknown app');
  };

  return {
    findCompany,
    checkApp,
    companyOf: (request) => {
      checkApp(request);
      return known(findCompany(request.headers['x-subdomain']));
    },
    callerOf: (request) => checkCaller(platform, 'middleware', request, findCompany(request.headers['x-subdomain'])),
  };
}

export function mobileAccess(platform: Platform): Access {
  return {
    callerOf: (request) =>
      checkCaller(platform, 'mobile', request, findByValue(platform, request.headers['x-subdomain'])),
  };
}

/** The mobile API is told the company as a record, in JSON and Base64. */
export function findByValue({ state }: Platform, value: unknown): Company | undefined {
  try {
    const { name }: { name?: string } = JSON.parse(Buffer.from(String(value), 'base64').toString());
    return state.data.companies.find(({ subdomain }) => subdomain === name);
  } catch {
    return undefined;
  }
}

function known(company: Company | undefined): Company {
  if (!company) throw refusal(404, 'Unknown company');
  return company;
}

function checkCaller(
  { state }: Platform,
  api: 'middleware' | 'mobile',
  request: FastifyRequest,
  company: Company | undefined,
): Caller {
  const session = findSession(state.sessions, api, request);
  if (!session) throw refusal(401, 'The access token is unknown or expired', { Reason: 'Expired' });
  if (known(company) !== session.company) throw refusal(403, 'The access token is of another company');

  markUsed(session);
  return session;
}
