import type { MiddlewareSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import type { Platform } from '../platform';
import type { Company } from '../scenarios/types';
import { markUsed, openSession, type Session } from '../sessions';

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

type Granting = (platform: Platform, company: Company, grant: Grant) => Session | undefined;

const GRANTINGS: Record<Grant['grant_type'], Granting> = {
  password: ({ state }, company, { username, password }) => {
    const user = company.users.find((known) => known.username === username && known.password === password);
    return user && openSession(state.sessions, 'middleware', { company, user });
  },
  refresh_token: ({ state }, company, { refresh_token }) => {
    const session = state.sessions.find(
      ({ api, refreshToken }) => api === 'middleware' && refreshToken === refresh_token,
    );
    if (!session || session.isRefreshSpent || session.company !== company) return undefined;

    markUsed(session);
    return openSession(state.sessions, 'middleware', session, session);
  },
};

const tokensOf = ({ accessToken, refreshToken }: Session) => ({
  access_token: accessToken,
  refresh_token: refreshToken,
});

export const signIn: MiddlewareSubject = (scope, { callerOf, checkApp, companyOf, findCompany }, platform) => {
  scope.post<{ Body: Grant }>('/oauth/token', { schema: { body: GRANT } }, async (request, reply) => {
    const session = GRANTINGS[request.body.grant_type](platform, companyOf(request), request.body);
    return session ? tokensOf(session) : reply.code(400).send({ error: 'invalid_grant' });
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
      const { params, query } = request;
      const caller = query.type === 'biometrics' ? platform.state.biometricTokens.get(params.token) : undefined;
      if (!caller || !findCompany(caller.company.subdomain)) return { error: 'invalid_token' };

      const { subdomain } = caller.company;
      const session = openSession(platform.state.sessions, 'middleware', caller);
      return { ...tokensOf(session), subdomain, front_url: frontUrlOf(caller.company, request) };
    },
  );
};
