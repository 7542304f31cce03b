import { APP_CREDENTIALS, callAsApp, companyValue, signInLearner } from './asApp';
import { preparePlatform } from './preparePlatform';

const { platform, control } = preparePlatform();
let middleware: string;
let mobileApi: string;

beforeAll(() => {
  middleware = `${platform.url}/mw`;
  mobileApi = `${platform.url}/api-mobile`;
});

const refresh = (refreshToken: string, company = 'acme') =>
  callAsApp(`${middleware}/oauth/token`, company, APP_CREDENTIALS, {
    grant_type: 'refresh_token',
    refresh_token: refreshToken,
  });

const signInToMobileApi = async (bearer: string, headers: Record<string, string>) => {
  const answer = await fetch(`${mobileApi}/login`, { method: 'POST', headers: { Authorization: bearer, ...headers } });
  const { accessToken }: { accessToken?: string } = await answer.json();
  return { status: answer.status, bearer: `Bearer ${accessToken}` };
};

test('the middleware lets in whom it knows, to the company that it knows', async () => {
  const { bearer } = await signInLearner(middleware, 'acme');
  const cases: [string, string, string, number, string | null][] = [
    ['/languages', 'null', APP_CREDENTIALS, 200, null],
    ['/languages', 'null', `Basic ${btoa('pellmar-app:other-key')}`, 401, null],
    ['/companies/getCompanyInfos', 'acme', APP_CREDENTIALS, 200, null],
    ['/companies/getCompanyInfos', 'acme', bearer, 200, null],
    ['/companies/getCompanyInfos', 'acme', 'Bearer unknown', 401, 'Expired'],
    ['/companies/getCompanyInfos', 'nordic', APP_CREDENTIALS, 404, null],
    ['/companies/getCompanyInfos', 'null', bearer, 404, null],
    ['/mobiles/getCurrentUserLocale', 'acme', APP_CREDENTIALS, 401, 'Expired'],
  ];
  for (const [path, company, authorization, status, reason] of cases) {
    const answer = await callAsApp(middleware + path, company, authorization);
    expect([path, company, answer.status, answer.headers.get('Reason')]).toEqual([path, company, status, reason]);
  }
});

test.each([
  [{ password: 'learner-2' }, 400, 'invalid_grant'],
  [{ username: 'nobody' }, 400, 'invalid_grant'],
  [{ grant_type: 'other' }, 400, 'Bad Request'],
])('a sign-in with %p is refused', async (field, status, error) => {
  const form = { grant_type: 'password', username: 'learner', password: 'learner-1', ...field };
  const answer = await callAsApp(`${middleware}/oauth/token`, 'acme', APP_CREDENTIALS, form);
  expect([answer.status, await answer.json()]).toEqual([status, expect.objectContaining({ error })]);
});

test('a refresh token works until a token that it brought is used', async () => {
  const { refreshToken } = await signInLearner(middleware, 'acme');
  const lost = await refresh(refreshToken);
  const arrived = await refresh(refreshToken);
  expect([lost.status, arrived.status]).toEqual([200, 200]);

  const { access_token } = await arrived.json();
  await callAsApp(`${middleware}/companyplans/canConnect/`, 'acme', `Bearer ${access_token}`);
  const spent = await refresh(refreshToken);
  expect([spent.status, await spent.json()]).toEqual([400, { error: 'invalid_grant' }]);
});

test('expired, the tokens of both APIs are refused, and a refresh brings new ones', async () => {
  const header = { 'X-Subdomain': companyValue('acme') };
  const { bearer, refreshToken } = await signInLearner(middleware, 'acme');
  const mobile = await signInToMobileApi(bearer, header);
  await control.expireTokens();

  const locale = await callAsApp(`${middleware}/mobiles/getCurrentUserLocale`, 'acme', bearer);
  const context = await callAsApp(`${mobileApi}/users/get-user-tggl-context`, companyValue('acme'), mobile.bearer);
  expect([locale.status, context.status, (await signInToMobileApi(bearer, header)).status]).toEqual([401, 401, 401]);

  const { access_token } = await (await refresh(refreshToken)).json();
  expect((await signInToMobileApi(`Bearer ${access_token}`, header)).status).toBe(200);
});

test('the mobile API takes the company from the cookie, else from the header, and only that of the user', async () => {
  const { bearer } = await signInLearner(middleware, 'acme');
  const cookie = (name: string) => ({ Cookie: `a=b; tarvion-subdomain=${companyValue(name)};` });
  const header = (name: string) => ({ 'X-Subdomain': companyValue(name) });

  const mobile = await signInToMobileApi(bearer, { ...cookie('acme'), ...header('nordic') });
  const refused = [header('nordic'), cookie('nordic'), header('unknown'), { 'X-Subdomain': 'acme' }, {}];
  expect(mobile.status).toBe(200);
  expect((await signInToMobileApi(bearer, header('acme'))).status).toBe(200);
  for (const headers of refused) expect((await signInToMobileApi(bearer, headers)).status).toBe(401);

  const context = `${mobileApi}/users/get-user-tggl-context`;
  const answers = [
    await callAsApp(context, companyValue('acme'), mobile.bearer),
    await callAsApp(context, companyValue('acme'), bearer),
    await callAsApp(context, companyValue('nordic'), mobile.bearer),
    await callAsApp(context, companyValue('unknown'), mobile.bearer),
  ];
  expect(answers.map(({ status }) => status)).toEqual([200, 401, 403, 404]);
  expect(await answers[0]?.json()).toEqual({ userId: 7, company: 'acme', role: 'user_company' });
});

test('a biometric token signs in again and again, at the servers of its company', async () => {
  const { bearer } = await signInLearner(middleware, 'acme');
  const mobile = await signInToMobileApi(bearer, { 'X-Subdomain': companyValue('acme') });
  const generated = await callAsApp(
    `${mobileApi}/generate-token-access-biometrics`,
    companyValue('acme'),
    mobile.bearer,
  );
  const { token } = await generated.json();
  const exchange = async (address: string) =>
    (await callAsApp(`${platform.url}${address}?type=biometrics`, 'acme', APP_CREDENTIALS)).json();

  await exchange(`/mw/mobiles/getQrCodeUserInfos/${token}`);
  const { access_token, ...others } = await exchange(`/mw/mobiles/getQrCodeUserInfos/${token}`);
  expect(others).toMatchObject({ subdomain: 'acme', front_url: `http://acme.localhost:${platform.port}` });
  expect((await callAsApp(`${middleware}/companies/getCompanyInfos`, 'acme', `Bearer ${access_token}`)).status).toBe(
    200,
  );

  const unknown = [`/mw-ovh/mobiles/getQrCodeUserInfos/${token}`, `/mw/mobiles/getQrCodeUserInfos/${'a'.repeat(300)}`];
  for (const address of unknown) expect(await exchange(address)).toEqual({ error: 'invalid_token' });
  expect(JSON.stringify(await control.requests())).not.toContain(token);
});
