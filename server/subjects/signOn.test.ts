import { preparePlatform } from '../preparePlatform';

const SAML = '/SigninSaml/login/mobile/';
const APP = 'tarvion://tarvion/SigninSaml/mobile';

const { platform } = preparePlatform();

async function signOn(path: string, query: Record<string, string>, username = 'learner') {
  const address = `${platform.url}${path}?${new URLSearchParams({ subdomain: 'meadow', ...query })}`;
  const body = new URLSearchParams({ username, password: `${username}-1` });
  const answer = await fetch(address, { method: 'POST', body, redirect: 'manual' });
  return [answer.status, answer.headers.get('Location') ?? ''] as const;
}

test.each([
  [SAML, APP, 'learner', /^tarvion:\/\/tarvion\/SigninSaml\/mobile\?access_token=\w+&refresh_token=\w+$/],
  ['/SigninOauth/auth/mobile', APP, 'suspended', /\?error=user_suspend$/],
  [SAML, APP, 'nobody', /\?error=not_found$/],
])('%s leads back to %s with what became of "%s"', async (path, deepLinkUrlPrefix, username, end) => {
  expect(await signOn(path, { deepLinkUrlPrefix }, username)).toEqual([303, expect.stringMatching(end)]);
});

test('tokens follow no address but the app and the pages of this server', async () => {
  const { port } = platform;
  const cases: [string, number][] = [
    [`http://meadow.localhost:${port}/SigninSaml/mobile`, 303],
    [`http://localhost:${port}/SigninSaml/mobile`, 303],
    ['http://localhost:1/SigninSaml/mobile', 400],
    [`http://localhost.example:${port}/`, 400],
    ['javascript:alert(1)', 400],
    ['', 400],
  ];
  const answers = await Promise.all(cases.map(([deepLinkUrlPrefix]) => signOn(SAML, { deepLinkUrlPrefix })));
  expect(answers.map(([status]) => status)).toEqual(cases.map(([, status]) => status));
});

test("the page for the app's own web view ends on the tokens as JSON", async () => {
  const [, location] = await signOn('/SigninSaml/login/mobile', {});
  const { hash, pathname } = new URL(location);
  expect(pathname).toBe('/SigninSaml/mobile');
  expect(JSON.parse(decodeURIComponent(hash.slice(1)))).toEqual({
    access_token: expect.any(String),
    refresh_token: expect.any(String),
  });
  expect((await signOn('/SigninSaml/login/mobile', {}, 'suspended'))[0]).toBe(200);
});
