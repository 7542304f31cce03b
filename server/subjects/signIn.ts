import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { frontUrlOf } from '../frontUrl';
import { type Platform, refusal } from '../platform';
import type { Company } from '../scenarios/types';
import { type Caller, findSession, markUsed, openSession, type Session } from '../sessions';

interface Grant {
  grant_type: 'password' | 'refresh_token';
  username?: string;
  password?: string;
  refresh_token?: string;
}

const GRANT = {
  type: 'object',
  required: ['grant_type'],
  properties: {
    grant_type: { enum: ['password', 'refresh_token'] },
    username: { type: 'string' },
    password: { type: 'string' },
    refresh_token: { type: 'string' },
  },
};

interface Refusal {
  error: 'invalid_grant' | 'access_denied';
  reason?: string;
  attemptsRemaining?: number;
}

interface KeptTokens {
  userId: string;
  accessToken: string;
  refreshToken: string;
}

const KEPT_TOKENS = textFields('userId', 'accessToken', 'refreshToken');

type Granting = (platform: Platform, company: Company, grant: Grant) => Session | Refusal;

const UNKNOWN: Refusal = { error: 'invalid_grant' };

const GRANTINGS: Record<Grant['grant_type'], Granting> = {
  password: ({ state }, company, { username, password }) => {
    const user = company.users.find((known) => known.username === username && known.password === password);
    if (!user) return UNKNOWN;
    if (user.refusal) return { error: 'access_denied', reason: user.refusal, attemptsRemaining: 0 };
    return openSession(state.sessions, 'middleware', { company, user });
  },
  refresh_token: ({ state }, company, { refresh_token }) => {
    const session = state.sessions.find(
      ({ api, refreshToken }) => api === 'middleware' && refreshToken === refresh_token,
    );
    if (!session || session.isRefreshSpent || session.company !== company) return UNKNOWN;

    markUsed(session);
    return openSession(state.sessions, 'middleware', session, session);
  },
};

const tokensOf = ({ accessToken, refreshToken }: Session) => ({
  access_token: accessToken,
  refresh_token: refreshToken,
});

const findByOneTimeToken = (companies: Company[], token: string): Caller | undefined =>
  companies
    .flatMap((company) => company.users.map((user) => ({ company, user })))
    .find(({ user }) => user.oneTimeToken === token);

export const signIn: MiddlewareSubject = (scope, { callerOf, checkApp, companyOf, findCompany }, platform) => {
  scope.post<{ Body: Grant }>('/oauth/token', { schema: { body: GRANT } }, async (request, reply) => {
    const outcome = GRANTINGS[request.body.grant_type](platform, companyOf(request), request.body);
    return 'error' in outcome ? reply.code(400).send(outcome) : tokensOf(outcome);
  });

  scope.get<{ Params: { code: string } }>('/users/isTwoAuthValid/:code', async (request) =>
    callerOf(request).user.twoFactorCode === request.params.code ? 'ok' : 'ko',
  );

  // Whether the company's plan lets the user in from this public address, which may be unknown.
  scope.get('/companyplans/canConnect/:address', async (request) => {
    callerOf(request);
    return 'ok';
  });

  scope.get<{ Params: { token: string }; Querystring: { type?: string } }>(
    '/mobiles/getQrCodeUserInfos/:token',
    async (request) => {
      checkApp(request);
      const { token } = request.params;
      const { biometricTokens, data } = platform.state;
      const isBiometric = request.query.type === 'biometrics';
      const caller = isBiometric ? biometricTokens.get(token) : findByOneTimeToken(data.companies, token);
      if (!caller || !findCompany(caller.company.subdomain)) return { error: 'invalid_token' };
      if (!isBiometric) delete caller.user.oneTimeToken;

      const { subdomain } = caller.company;
      const session = openSession(platform.state.sessions, 'middleware', caller);
      return { ...tokensOf(session), subdomain, front_url: frontUrlOf(caller.company, request) };
    },
  );

  /** For companies that let nobody be signed in twice. The caller's own tokens may have been renewed on the way here. */
  scope.put<{ Body: KeptTokens }>(
    '/users/expireOldActiveTokens',
    { schema: { body: KEPT_TOKENS } },
    async (request) => {
      const { user } = callerOf(request);
      if (request.body.userId !== String(user.id)) throw refusal(403, 'Only of the own user');

      const { sessions } = platform.state;
      const kept = [request.body.accessToken, findSession(sessions, 'middleware', request)?.accessToken];
      for (const session of sessions) {
        if (session.api !== 'middleware' || session.user !== user || kept.includes(session.accessToken)) continue;
        Object.assign(session, { isExpired: true, isRefreshSpent: true });
      }
    },
  );
};
