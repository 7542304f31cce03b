import { APP_CREDENTIALS, callAsApp } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const OBJECTIVE_TYPES = ['finished', 'finished_objective', 'timespent_real', 'timespent_eduduration'];
const PROFILE = `/mobiles/getUserProfile?${OBJECTIVE_TYPES.map((type) => `objectiveTypes[]=${type}`).join('&')}`;
const CHECKS = '/mobiles/runChecksOnLoginOrReconnection';
const PROBE = '/mobiles/getDashboardImageOrVideo';

const { platform, control } = preparePlatform();
let middleware: string;

beforeAll(() => {
  middleware = `${platform.url}/mw`;
});

const read = async (answer: Promise<Response>) => {
  const response = await answer;
  const text = await response.text();
  return [response.status, text && JSON.parse(text)];
};

const ask = (path: string, company = 'acme') => read(callAsApp(middleware + path, company, APP_CREDENTIALS));

async function signIn(username: string, company = 'acme', address = middleware) {
  const form = { grant_type: 'password', username, password: `${username}-1` };
  const answer = await callAsApp(`${address}/oauth/token`, company, APP_CREDENTIALS, form);
  const { access_token: accessToken, refresh_token: refreshToken } = await answer.json();
  const call = (path: string, body?: Record<string, string>, method = body ? 'PUT' : 'GET') =>
    read(
      fetch(address + path, {
        method,
        headers: { Authorization: `Bearer ${accessToken}`, 'X-Subdomain': company },
        body: body && new URLSearchParams(body),
      }),
    );
  return { accessToken, refreshToken, call };
}

test('a suspended user learns why there are no tokens', async () => {
  const grant = (password: string) =>
    read(
      callAsApp(`${middleware}/oauth/token`, 'acme', APP_CREDENTIALS, {
        grant_type: 'password',
        username: 'suspended',
        password,
      }),
    );
  const refusal = { error: 'access_denied', reason: 'user_suspended', attemptsRemaining: 0 };
  expect(await grant('suspended-1')).toEqual([400, refusal]);
  expect(await grant('suspended-2')).toEqual([400, { error: 'invalid_grant' }]);
});

test('a newcomer passes the new password and the terms once', async () => {
  const { call } = await signIn('newcomer');
  const change = (password: string) =>
    call('/users/ChoosePassword/putNewPassword', { passwordexpired: 'true', password });

  expect(await call(CHECKS)).toEqual([
    200,
    { password: { shouldChangePassword: true, passwordExpired: true }, shouldAcceptTerms: true },
  ]);
  expect(await change('newcomer-1')).toEqual([400, { error: 'Same paswword' }]);
  expect(await change('N3w&pass+1')).toEqual([200, {}]);
  expect(await change('N3w&pass+1')).toEqual([400, { error: 'Same paswword' }]);
  expect(await call('/settings/TOS/acceptRefuseCurrentUser/accept', undefined, 'POST')).toEqual([200, '']);
  expect(await call(CHECKS)).toEqual([
    200,
    { password: { shouldChangePassword: false, passwordExpired: false }, shouldAcceptTerms: false },
  ]);
});

test('a user can end all own sessions but this one', async () => {
  const [older, other, own] = [await signIn('learner'), await signIn('newcomer'), await signIn('learner')];
  const expire = (userId: string) =>
    own.call('/users/expireOldActiveTokens', {
      userId,
      accessToken: own.accessToken,
      refreshToken: own.refreshToken,
    });
  expect((await expire('8'))[0]).toBe(403);
  expect((await older.call(PROBE))[0]).toBe(200);

  expect((await expire('7'))[0]).toBe(200);
  const statuses = await Promise.all([older, other, own].map(async ({ call }) => (await call(PROBE))[0]));
  expect(statuses).toEqual([401, 200, 200]);

  const refresh = { grant_type: 'refresh_token', refresh_token: older.refreshToken };
  expect(await read(callAsApp(`${middleware}/oauth/token`, 'acme', APP_CREDENTIALS, refresh))).toEqual([
    400,
    { error: 'invalid_grant' },
  ]);
});

test('a token from a link signs in once', async () => {
  const path = '/mobiles/getQrCodeUserInfos/welcome1?customDomainFirst=1';
  expect(await read(callAsApp(`${platform.url}/mw-ovh${path}`, 'null', APP_CREDENTIALS))).toEqual([
    200,
    { error: 'invalid_token' },
  ]);
  expect(await ask(path, 'null')).toEqual([
    200,
    {
      access_token: expect.any(String),
      refresh_token: expect.any(String),
      subdomain: 'acme',
      front_url: `http://acme.localhost:${platform.port}`,
    },
  ]);
  expect(await ask(path, 'null')).toEqual([200, { error: 'invalid_token' }]);
});

test('the profile holds what the user has done, and the company asks for more of its own', async () => {
  const { call } = await signIn('learner');
  await call('/actionhistory', { target: 'product_tour_catalogue_list', action: 'viewed' }, 'POST');
  expect(await call(PROFILE)).toMatchObject([
    200,
    {
      user: { id: 7, displayName: 'Lea Moreau', imgUrl: expect.stringContaining('acme.localhost') },
      statistics: { nbTotalPaths: 2 },
      notificationsCount: 3,
      actionshistory: { product_tour_catalogue_list_viewed: 1 },
      appType: 'aws',
    },
  ]);
  expect((await call('/mobiles/getUserProfile?objectiveTypes[]=finished'))[0]).toBe(400);

  const [, { customfields }] = await call('/customfields/getCustomfieldsForUserAccount/7');
  expect(customfields.map(({ customfieldType }: { customfieldType: string }) => customfieldType)).toEqual([
    'short_text',
    'dropdown',
    'date',
    'text_dropdown',
  ]);
  expect(customfields[1]).toMatchObject({ selectedValue: 'Porto' });
  expect((await call('/customfields/getCustomfieldsForUserAccount/8'))[0]).toBe(403);

  const nordic = await signIn('learner', 'nordic', `${platform.url}/mw-ovh`);
  expect(await nordic.call('/customfields/getCustomfieldsForUserAccount/7')).toEqual([200, { customfields: [] }]);
});

test('somebody signs up under a name that nobody has, and waits for the mail', async () => {
  const company = 'learn.palvex.example';
  const form = {
    email: 'ida@post.example',
    username: 'ida@post.example',
    password: 'ida@post.example-1',
    firstname: 'Ida',
    lastname: 'Berg',
    idcompany: '44',
    idlanguage: '2',
  };
  const isUnique = (name: string) => ask(`/users/isUniqueUser?username=${name}&idcompany=44`, company);
  const signUp = () => read(callAsApp(`${middleware}/users`, company, APP_CREDENTIALS, form));

  expect(await isUnique('ida@post.example')).toEqual([200, {}]);
  expect(await signUp()).toEqual([200, { id: 8 }]);
  expect((await isUnique('ida@post.example'))[0]).toBe(400);
  expect(await signUp()).toEqual([400, { error: 'This username is taken' }]);
  expect((await signIn('ida@post.example', company)).accessToken).toBeUndefined();

  const recover = (username_recovery: string) =>
    read(callAsApp(`${middleware}/users/ResetPassword/postUsername`, company, APP_CREDENTIALS, { username_recovery }));
  expect([await recover('learner'), await recover('nobody')]).toEqual(Array(2).fill([200, {}]));
  const mails = await control.mails();
  expect(mails).toMatchObject([
    { to: 'ida@post.example', company, subject: 'Activate your account' },
    { to: 'lea.moreau@post.example', company, subject: 'Choose a new password' },
  ]);

  // Not every system finds the company's own host.
  const [activate = '', choose = ''] = mails.map(({ link }) => platform.url + new URL(link).pathname);
  expect((await fetch(activate.replace('activate', 'password'))).status).toBe(404);
  await fetch(activate);
  expect((await signIn('ida@post.example', company)).accessToken).toBeDefined();
  await fetch(choose, { method: 'POST', body: new URLSearchParams({ password: 'other' }) });
  expect((await signIn('learner', company)).accessToken).toBeUndefined();
  expect((await fetch(choose)).status).toBe(404);
});

test('whoever has forgotten the company is told of all that know the name, by mail', async () => {
  const remind = (username: string) => ask(`/users/sendSubDomainRemindMail?username=${username}`, 'null');
  expect(await remind('nobody')).toEqual([200, []]);
  expect(await remind('suspended')).toEqual([200, ['acme', 'meadow']]);
  expect(await control.mails()).toMatchObject([
    { to: 'sara.okafor@post.example', link: `http://acme.localhost:${platform.port}` },
    { to: 'sara.okafor@post.example', link: `http://meadow.localhost:${platform.port}` },
  ]);
});

test.each([
  ['acme?partnerName=partner1', { partnerId: 7 }],
  ['acme?partnerId=7', { partnerId: 7 }],
  ['acme?partnerName=null', { partnerId: null }],
  ['learn.palvex.example?customDomainFirst=1', { message: ['normal', 'sso', 'signupactivated'] }],
])('the look-up of %s finds %j', async (query, infos) => {
  expect(await ask(`/mobiles/getCompanyAuthInfos/${query}`, 'null')).toMatchObject([200, infos]);
});

test('the company of the white-label edition has a host of its own, and the terms of a company their pictures', async () => {
  const [, { front_url }] = await ask('/mobiles/getCompanyAuthInfos/learn.palvex.example', 'null');
  expect(front_url).toBe(`http://orbenta.localhost:${platform.port}`);

  const [, { settings }] = await ask('/companies/getCompanyInfos');
  const [, picture = ''] = /<img src="([^"]*)"/.exec(settings.tos.text) ?? [];
  expect((await fetch(picture.replace('acme.', ''))).headers.get('Content-Type')).toBe('image/png');
});

test('calls of a signed-in user are refused without one, and unknown calls do not exist', async () => {
  const own = [PROBE, CHECKS, PROFILE, '/customfields/getCustomfieldsForUserAccount/7'];
  for (const path of own) expect([path, (await ask(path))[0]]).toEqual([path, 401]);

  for (const path of ['/mw/unknown', '/mw-ovh/unknown/page', '/api-mobile/unknown']) {
    expect([path, (await fetch(platform.url + path)).status]).toEqual([path, 404]);
  }
});

test('the demo page knows its visitors again', async () => {
  const page = `${platform.url}/demo/page`;
  const cookie = (await fetch(page)).headers.get('Set-Cookie') ?? '';
  expect(await (await fetch(page, { headers: { Cookie: cookie } })).text()).toContain('<output>2</output>');
});
