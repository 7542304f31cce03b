import { callAsApp, companyValue, signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const FILES = '/api-mobile/files';
const FOLDER = 'steps/file_uploads';

const { platform, control } = preparePlatform();

/** Signs in to a company, and calls the mobile API as its learner. */
async function signIn(company = 'acme') {
  const { bearer, mobileToken } = await signInToApis(platform.url, company);
  const call = (method: string, path: string, body?: BodyInit, headers = {}) =>
    fetch(platform.url + FILES + path, {
      method,
      body,
      headers: { Authorization: `Bearer ${mobileToken}`, 'X-Subdomain': companyValue(company), ...headers },
    });

  const create = async (filename: string) => (await call('POST', '/filepond', JSON.stringify({ filename }))).text();
  const sendPart = (id: string, start: number, size: number, part: BodyInit) =>
    call('PATCH', `/filepond/chunks?id=${id}`, part, {
      'Content-Type': 'application/offset+octet-stream',
      'Upload-Length': String(size),
      'Upload-Name': 'a',
      'Upload-Offset': String(start),
    });
  const close = (id: string, name: string) => call('POST', `/filepond/chunks?id=${id}&filename=${name}`);
  const keep = (fileUrl: string, fileType = FOLDER) =>
    call('POST', '/transform/tmp-file-to-file', JSON.stringify({ fileUrl, fileName: 'a.txt', fileType }));

  /** Gives the address of the arrived file. */
  const upload = async (name: string, content: string) => {
    const id = await create(name);
    await sendPart(id, 0, content.length, content);
    return (await (await close(id, encodeURIComponent(name))).json()).url;
  };
  return { bearer, create, sendPart, close, keep, upload };
}

/** Node knows no names below localhost. */
const open = (url: string, headers = {}) => fetch(platform.url + new URL(url).pathname, { headers });

test('parts become the file that was sent, in whatever order and however often they come', async () => {
  const { create, sendPart, close } = await signIn();
  const id = await create('a.mp4');
  expect(id).toMatch(/^\w+$/);
  expect((await sendPart(id, 2, 5, '42!')).status).toBe(200);
  expect((await close(id, 'a.mp4')).status).toBe(400);
  expect((await sendPart(id, 4, 5, 'ab')).status).toBe(400);
  await sendPart(id, 0, 5, '42');
  await sendPart(id, 0, 5, '17');

  const { url, filename } = await (await close(id, 'a.mp4')).json();
  expect(filename).toBe('a.mp4');
  expect(await (await open(url)).text()).toBe('1742!');
  const part = await open(url, { Range: 'bytes=1-2' });
  expect([part.status, part.headers.get('Content-Range'), await part.text()]).toEqual([206, 'bytes 1-2/5', '74']);

  const bodies = (await control.requests()).filter(({ method }) => method === 'PATCH').map(({ body }) => body);
  expect(bodies).toEqual(['3 bytes', '2 bytes', '2 bytes', '2 bytes']);
});

test.each([
  ['film.MP4', null],
  ['plan.pdf', null],
  ['page.html', 'attachment'],
  ['drawing.svg', 'attachment'],
  ['notes', 'attachment'],
])('the link to %s opens without a sign-in, and runs nothing', async (name, disposition) => {
  const { upload } = await signIn();
  const { headers } = await open(await upload(name, '<script>'));
  expect([headers.get('Content-Disposition'), headers.get('X-Content-Type-Options')]).toEqual([disposition, 'nosniff']);
});

test('nobody does anything with the files of others', async () => {
  const owner = await signIn();
  const other = await signIn('meadow');
  const id = await owner.create('a.txt');
  expect((await other.sendPart(id, 0, 1, 'a')).status).toBe(404);
  expect((await other.close(id, 'a.txt')).status).toBe(404);

  const url = await owner.upload('a.txt', 'a');
  expect((await other.keep(url)).status).toBe(404);
  expect((await owner.keep(url, 'somewhere')).status).toBe(400);
  expect((await owner.keep(url)).status).toBe(200);
});

test('a file is handed in by its sender, for a step that takes files', async () => {
  const { bearer, upload, keep } = await signIn();
  const call = (path: string, form?: Record<string, string>) =>
    callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
  const { id } = await (await keep(await upload('a.txt', 'a'))).json();
  const validate = async (step: number, idfile = id, iduser = '7') =>
    (await call(`/step_fileupload/validate/${step}`, { state: 'success', idfile, iduser, createddate: '' })).status;
  expect([await validate(1151), await validate(1154, '1'), await validate(1154, id, '8')]).toEqual([404, 404, 404]);
  expect(await validate(1154)).toBe(200);

  const { description, data } = await (await call('/step_fileupload/1154?visualization=true')).json();
  expect([description, data]).toMatchObject(['', [{ id, name: 'a', extension: 'txt' }]]);
  expect(await (await open(data[0].url)).text()).toBe('a');
});
