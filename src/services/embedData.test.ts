/*
 * Queues answers on a spy of the global fetch and checks what getEmbedUrlData makes of them and
 * which address it asked for. Each queued answer serves one call. The build values are replaced
 * before each test, so a test may change one of them without touching the next.
 */
import { launchRecord } from '@/platform/launch';
import { type EmbedAnswer, type EmbedData, getEmbedUrlData } from './embedData';

const fetch = jest.spyOn(globalThis, 'fetch');
const answer = (content: object, headers = {}) => fetch.mockResolvedValueOnce(Response.json(content, { headers }));

beforeEach(() => {
  // Forgets the calls but not the queued answers: one that a test leaves unused would reach the
  // next test.
  fetch.mockClear();
  launchRecord.build = { EMBED_URL: 'https://embeds.example', INTERACTIVE_CONTENT_HOST: 'view.example' };
});

const PDF = { type: 'application/pdf', href: '//a.example/b.pdf' };

// The PDF counts only as the second file, so the row that has it first falls through to the
// reader, which comes before the player.
test.each<[string, EmbedAnswer, EmbedData]>([
  ['a PDF', { links: { file: [{}, PDF] } }, { dataType: 'pdf', dataValue: 'https://a.example/b.pdf' }],
  [
    'no PDF in the first place',
    { links: { file: [PDF], reader: [{ href: '//a.example/b' }], player: [{ href: 'c' }] } },
    { dataType: 'url', dataValue: 'https://a.example/b' },
  ],
  ['no protocol', { links: { app: [{ href: 'a.example/b' }] } }, { dataType: 'url', dataValue: 'https://a.example/b' }],
  [
    'interactive content',
    { url: 'http://view.example/1', html: 'a' },
    { dataType: 'url', dataValue: 'http://view.example/1' },
  ],
])('how a page is shown: %s', async (_name, content, data) => {
  answer(content);
  expect(await getEmbedUrlData('key', 'https://a.example/?b=1&c=2')).toEqual(data);
  const query = 'api_key=key&omit_script=1&iframe=1&url=https%3A%2F%2Fa.example%2F%3Fb%3D1%26c%3D2';
  expect(fetch.mock.lastCall?.[0]).toBe(`https://embeds.example/api/iframely?${query}`);
});

test("a text becomes a page, in which the service's own addresses are complete", async () => {
  // Every text includes the empty one, so without the check for an empty host this answer's url
  // would win over its html.
  launchRecord.build.INTERACTIVE_CONTENT_HOST = '';
  // The first host differs from the service's only in case and gets the protocol; the second is
  // another host and stays as it is.
  answer({ url: 'https://a.example', html: '<a DATA-iframely-url="//Embeds.example/a"></a><img src="//b.example/c">' });
  const { dataType, dataValue } = await getEmbedUrlData('key', 'https://a.example');
  expect(dataType).toBe('html');
  expect(dataValue).toContain('<a DATA-iframely-url="https://Embeds.example/a"></a><img src="//b.example/c">');
  expect(dataValue).toMatch(/<script src="https:\/\/embeds\.example\/embed\.js"><\/script>$/);
});

test('an answer that says nothing is a failure', async () => {
  answer({});
  await expect(getEmbedUrlData('key', 'https://a.example')).rejects.toThrow('Could not get data type');
});

test('the service never gets an address with a token', async () => {
  const url = 'https://acme.example/file?token=a';
  answer({}, { 'Content-Type': 'application/pdf' });
  expect(await getEmbedUrlData('key', url)).toEqual({ dataType: 'pdf', dataValue: url });
  // The one call is for the file itself, whose content type decides. A question to the service
  // would be a second entry here.
  expect(fetch.mock.calls.map(([asked]) => asked)).toEqual([url]);
});
