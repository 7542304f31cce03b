/*
 * Checks how `BoxHelper` asks the document store about a file, picks the copy to keep and
 * downloads it. The first tests talk to the test platform, with 'other' as a key that it refuses.
 * The table of cases feeds handmade answers straight into the choice, and the last test replaces
 * the download to look at its headers.
 */
import { prepareTestPlatform } from '@/modules/middleware/testSession';
import { files } from '@/platform/files';
import type { BoxFileAnswer } from './answers';
import { BoxHelper } from './BoxHelper';

const KEY = 'demo-box-key';

const platform = prepareTestPlatform();

afterEach(() => jest.restoreAllMocks());

test('the store tells which file to keep, and hands it out for the key alone', async () => {
  const info = await BoxHelper.getFileInfo(KEY, 7001);
  const choice = info && BoxHelper.getOfflineFileToDownload(info);
  if (!choice) throw new Error('There is no file to keep');
  expect(choice).toMatchObject({ fileType: 'document', fileExtension: 'pdf', originalFileExtension: 'docx' });

  const open = async (token: string) => {
    const answer = await fetch(choice.fileUrl, { headers: { Authorization: `Bearer ${token}` } });
    return [answer.status, (await answer.text()).slice(0, 4)];
  };
  expect(await open(KEY)).toEqual([200, '%PDF']);
  expect(await open('other')).toEqual([401, expect.anything()]);

  // The refusal still arrives as an answer, only without an extension, and that is what makes the
  // choice throw. Were it undefined, nothing would be thrown and the test would fail.
  const refusal = await BoxHelper.getFileInfo('other', 7001);
  expect(() => refusal && BoxHelper.getOfflineFileToDownload(refusal)).toThrow('does not tell');
});

test('a link shows a document to whoever has it', async () => {
  const link = await BoxHelper.getBoxEmbedLink(KEY, 7003);
  expect(await (await fetch(link ?? '')).text()).toContain('drill.mp4');
  expect(await BoxHelper.getBoxEmbedLink('other', 7003)).toBeUndefined();
});

type Copy = [representation: 'pdf' | 'jpg' | 'extracted_text', state: 'success' | 'pending', dimensions?: string];

const toInfo = (extension: string, copies: Copy[], original?: string): BoxFileAnswer => ({
  extension,
  authenticated_download_url: original,
  representations: {
    entries: copies.map(([representation, state, dimensions]) => ({
      representation,
      properties: { dimensions },
      status: { state },
      content: { url_template: `https://dl.boxcloud.com/${representation}/{+asset_path}` },
    })),
  },
});

// Kinds are found without regard to case or spaces, but only the exact extension 'pdf' counts as
// readable by itself: 'PDF' takes the pdf copy, 'pdf' the original. For the 'png', one copy has
// the wrong size and the other is pending, so the original is left.
test.each<[extension: string, copies: Copy[], original: string | undefined, choice: unknown[] | false]>([
  [
    'docx',
    [
      ['pdf', 'pending'],
      ['extracted_text', 'success'],
    ],
    'o',
    ['document', 'https://dl.boxcloud.com/extracted_text/', 'txt'],
  ],
  ['docx', [['pdf', 'pending']], 'o', false],
  ['PDF', [['pdf', 'success']], 'o', ['document', 'https://dl.boxcloud.com/pdf/', 'pdf']],
  ['pdf', [['pdf', 'success']], 'o', ['document', 'o', 'pdf']],
  [' JPG ', [['jpg', 'success', '1024x1024']], 'o', ['image', 'https://dl.boxcloud.com/jpg/', 'jpg']],
  [
    'png',
    [
      ['jpg', 'success', '2048x2048'],
      ['jpg', 'pending', '1024x1024'],
    ],
    'o',
    ['image', 'o', 'png'],
  ],
  ['png', [], undefined, false],
  ['ogg', [], 'o', ['audio', 'o', 'ogg']],
  ['xyz', [['pdf', 'success']], 'o', false],
])('of a file "%s" with the copies %j the best one is kept', (extension, copies, original, expected) => {
  const choice = BoxHelper.getOfflineFileToDownload(toInfo(extension, copies, original));
  expect(choice && [choice.fileType, choice.fileUrl, choice.fileExtension]).toEqual(expected);
});

test('the token goes to the store and nowhere else', async () => {
  const download = jest.spyOn(files, 'download').mockImplementation(async (_, uri) => ({ uri, status: 200 }));
  const addresses = [
    'https://dl.boxcloud.com/a',
    'https://box.com/a',
    `${platform.url}/box/a`,
    'https://notbox.com/a',
    'https://box.com.example/a',
    'https://box.com@example.org/a',
  ];
  // One after the other, because the headers are compared below by the order of the calls.
  for (const address of addresses) expect(await BoxHelper.downloadBoxFile(KEY, address, 'file:///a')).toBe(true);
  expect(download.mock.calls.map(([, , headers]) => Boolean(headers?.Authorization))).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ]);

  // Only status 200 means that the file has arrived; another one gives false, not an error.
  download.mockImplementation(async (_, uri) => ({ uri, status: 202 }));
  expect(await BoxHelper.downloadBoxFile(KEY, 'https://box.com/a', 'file:///a')).toBe(false);
});
