import { findByValue } from '../access';
import type { MobileSubject } from '../apis';
import { refusal } from '../platform';
import { createToken, findSession, markUsed, openSession } from '../sessions';

const COMPANY_COOKIE = /(?:^|; *)tarvion-subdomain=([^;]*)/;

export const mobileSignIn: MobileSubject = (scope, { callerOf }, platform) => {
  scope.post('/login', async (request) => {
    const { cookie = '', 'x-subdomain': value } = request.headers;
    const company = findByValue(platform, COMPANY_COOKIE.exec(cookie)?.[1] ?? value);
    const session = findSession(platform.state.sessions, 'middleware', request);
    if (!session || session.company !== company) throw refusal(401, 'Invalid credentials');

    markUsed(session);
    const { accessToken, refreshToken } = openSession(platform.state.sessions, 'mobile', session);
    return { accessToken, refreshToken };
  });

  scope.get('/generate-token-access-biometrics', async (request) => {
    const { company, user } = callerOf(request);
    const token = createToken();
    platform.state.biometricTokens.set(token, { company, user });
    return { token };
  });
};
