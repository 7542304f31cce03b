import { get } from 'node:http';
import { preparePlatform } from './preparePlatform';

const { platform, control } = preparePlatform();

/** `fetch` names no other host than the one that it connects to. */
const visit = (host: string, path: string, headers = {}) =>
  new Promise((resolve) => {
    get(platform.url + path, { headers: { host, ...headers } }, (answer) => answer.resume().on('end', resolve));
  });

test.each([
  [
    'JSON',
    'application/json',
    '{"a":1,"form":{"newPassword":"s1","list":[{"refresh_token":"s2"}]},"text":"{\\"token\\":\\"s3\\"}"}',
    { a: 1, form: { newPassword: '***', list: [{ refresh_token: '***' }] }, text: '{"token":"***"}' },
  ],
  [
    'a form',
    'application/x-www-form-urlencoded',
    'grant_type=refresh_token&refresh_token=s1&ids=1&ids=2&link=https%3A%2F%2Fx%2F%3Ftoken%3Ds2%26page%3D1',
    { grant_type: 'refresh_token', refresh_token: '***', ids: ['1', '2'], link: 'https://x/?token=***&page=1' },
  ],
  ['JSON that is cut off', 'application/json', '{"a":1,"password":"s1 s2', '{"a":1,"password":***'],
  ['JSON lines', 'text/plain', '{"a":1}\n{"accessToken":"s1"}\n', '{"a":1}\n{"accessToken":"***"}\n'],
  [
    'a form of several parts',
    'multipart/form-data; boundary=b',
    '--b\r\ncontent-disposition: form-data; name="password"\r\n\r\ns1&s2\r\n--b\r\n' +
      'Content-Length: 5\r\nContent-Disposition: form-data; name="name"\r\n\r\né\r\n--\r\n--b--\r\n',
    { password: '***', name: 'é\r\n--' },
  ],
  [
    'a form whose parts have no boundary',
    'multipart/form-data',
    '--b\r\nContent-Disposition: form-data; name="password"\r\n\r\ns1&s2\r\n--b--',
    '--b\r\nContent-Disposition: form-data; name="password"\r\n\r\n***\r\n--b--',
  ],
])('the log keeps %s without its secrets', async (_kind, type, body, kept) => {
  await fetch(`${platform.url}/anything`, { method: 'POST', headers: { 'Content-Type': type }, body });
  expect(await control.requests()).toMatchObject([{ method: 'POST', path: '/anything', body: kept }]);
});

test('headers and query lose their secrets, and the host names the company', async () => {
  const headers = { Authorization: 'Bearer s1', Cookie: 's2', 'X-Subdomain': 'acme' };
  await visit('acme.localhost:3002', '/oauth/token?access_token=s3&page=2&bearer=s4', headers);

  const [request] = await control.requests();
  expect(request).toMatchObject({
    path: '/oauth/token?access_token=***&page=2&bearer=***',
    headers: { authorization: 'Bearer ***', cookie: '***', 'x-subdomain': 'acme' },
    body: null,
    company: 'acme',
  });
});

test('built files and control calls stay out of the log, and only a company host names one', async () => {
  for (const host of ['localhost:3002', '127.0.0.1:3002', '[::1]:3002']) await visit(host, '/training/view/12');
  await fetch(`${platform.url}/_expo/static/js/web/index.js`);

  const requests = await control.requests();
  expect(requests.map(({ path, company }) => [path, company])).toEqual(Array(3).fill(['/training/view/12', null]));
});
