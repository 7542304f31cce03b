import { get } from 'node:http';
import { json } from 'node:stream/consumers';
import { APP_CREDENTIALS, callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();

const lookUp = async (company: string, middleware = '/mw') => {
  const url = `${platform.url}${middleware}/mobiles/getCompanyAuthInfos/${company}?customDomainFirst=1`;
  return (await callAsApp(url, 'null', APP_CREDENTIALS)).json();
};

test('each server family knows its own companies', async () => {
  expect(await lookUp('acme')).toMatchObject({ code: 200, idcompany: 42, subdomain: 'acme', message: ['normal'] });
  expect(await lookUp('nordic', '/mw-ovh')).toMatchObject({
    code: 200,
    message: ['normal', 'twoauth'],
    customization: { activated: false },
  });
  expect([await lookUp('acme', '/mw-ovh'), await lookUp('nordic')]).toEqual([{ code: 201 }, { code: 201 }]);
});

test.each([
  ['localhost:3002', 'http://acme.localhost:3002'],
  ['nordic.localhost', 'http://acme.localhost'],
  ['10.0.2.2:3002', 'http://10.0.2.2:3002'],
  ['[::1]:3002', 'http://[::1]:3002'],
])('whoever asked at %s finds the company at %s', async (host, frontUrl) => {
  const headers = { host, authorization: APP_CREDENTIALS };
  const answer = await new Promise((resolve, reject) => {
    get(`${platform.url}/mw/mobiles/getCompanyAuthInfos/acme`, { headers }, (it) => json(it).then(resolve, reject));
  });
  expect(answer).toMatchObject({
    front_url: frontUrl,
    customization: { logo_url: `${frontUrl}/pictures/acme/logo.png` },
  });
});

test('every picture that a customization names is there', async () => {
  const { customization } = await lookUp('acme');
  const own = Object.values(customization).filter((value) => String(value).includes('/pictures/'));
  expect(own).toHaveLength(5);
  for (const address of own) {
    const picture = await fetch(platform.url + new URL(String(address)).pathname);
    expect([address, picture.status, picture.headers.get('Content-Type')]).toEqual([address, 200, 'image/png']);
  }
  expect((await fetch(`${platform.url}/pictures/acme/..%2f..%2faccess.ts`)).status).toBe(404);
});

test('a changed setting is that of one company until the next reset', async () => {
  const settingsOf = async (company: string, middleware: string) => {
    const url = `${platform.url}${middleware}/companies/getCompanyInfos`;
    return (await (await callAsApp(url, company, APP_CREDENTIALS)).json()).settings;
  };
  await control.changeSetting({ company: 'acme', section: 'skills', key: 'activated_skills', value: false });
  await control.changeSetting({ company: 'acme', section: 'customization', key: 'font', value: 'lato' });
  await control.changeSetting({ company: 'acme', section: 'customization', key: 'news', value: false });

  expect(await settingsOf('acme', '/mw')).toMatchObject({
    skills: { activated_skills: false },
    customization: { news: false },
  });
  expect((await lookUp('acme')).customization.font).toBe('lato');
  expect((await settingsOf('nordic', '/mw-ovh')).skills.activated_skills).toBe(true);

  await control.reset();
  expect((await lookUp('acme')).customization.font).toBe('quicksand');
});

test.each([
  ['unknown', 'skills', 'activated_skills'],
  ['acme', 'skils', 'activated_skills'],
  ['acme', 'skills', 'activated_skils'],
  ['acme', '__proto__', 'toString'],
])('the setting %s %s %s, which would never show, is refused', async (company, section, key) => {
  await expect(control.changeSetting({ company, section, key, value: 1 })).rejects.toThrow('has no setting');
});

test('a code confirms the sign-in where the company asks for one', async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw-ovh`, 'nordic');
  const check = async (code: string) =>
    (await callAsApp(`${platform.url}/mw-ovh/users/isTwoAuthValid/${code}`, 'nordic', bearer)).text();
  expect([await check('123456'), await check('654321')]).toEqual(['"ok"', '"ko"']);
});

test('the platform remembers the language and the steps of a user', async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme');
  const call = async (path: string, form?: Record<string, string>) =>
    (await callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form)).text();
  const put = (path: string, body: string) =>
    fetch(`${platform.url}/mw${path}`, {
      method: 'PUT',
      headers: {
        Authorization: bearer,
        'X-Subdomain': 'acme',
        'Content-Type': 'application/x-www-form-urlencoded',
      },
      body,
    });
  const stateOf = async (step: number) =>
    JSON.parse((await call(`/userstepstates/getCurrentUserstepstateByStepId/${step}?iduser=7`)) || 'null');

  expect(await call('/mobiles/getCurrentUserLocale')).toBe('"en-US"');
  expect(await (await put('/mobiles/updateCurrentUserLocale', 'language=fr-FR')).text()).toBe('"fr-FR"');
  expect(await call('/mobiles/getCurrentUserLocale')).toBe('"fr-FR"');

  expect(await stateOf(1092)).toBeNull();
  const opened = { state: 'pending', date: '2026-03-05 14:07:00' };
  expect(await call('/userstepstates/UniqueUSS/1092', opened)).toBe('');
  const { id, state } = await stateOf(1092);
  expect(state).toBe('pending');

  expect((await put(`/userstepstates/${id}`, 'state=success')).status).toBe(200);
  await call('/userstepstates/UniqueUSS/1092', opened);
  expect(await stateOf(1092)).toEqual({ id, state: 'success' });
  expect(await stateOf(1093)).toBeNull();
});
