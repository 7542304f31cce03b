import { readFile } from '@/modules/media/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { fetchWithTimeout } from '@/platform/http';
import { findText } from './findText';
import { subtitleParser } from './subtitleParser';

jest.mock('@/modules/media/files', () => ({ readFile: jest.fn(async () => false) }));
jest.mock('@/platform/http', () => ({ fetchWithTimeout: jest.fn() }));
const answer = (text: string | Uint8Array<ArrayBuffer>, status = 200) =>
  jest.mocked(fetchWithTimeout).mockResolvedValue(new Response(text, { status }));

const LONG_TIMES = '1\r\n00:00:01,5 --> 00:00:02,250\r\nHi\r\nyou\r\n\r\n2\r\n1:00:00,000 --> 1:00:01,000\r\nBye\r\n';

test.each([
  [
    'a.srt?key=1',
    LONG_TIMES,
    [
      [1500, 2250, 'Hi\nyou'],
      [3_600_000, 3_601_000, 'Bye'],
    ],
  ],
  ['a.txt', '1\n00:00:01.5 --> 00:00:02.25\n<i>Hi</i>\nyou < 3', [[1500, 2250, 'Hi\nyou < 3']]],
  [
    'a.vtt',
    'WEBVTT\n\nNOTE x\n\n1\n00:01.000 --> 00:02.000 line:0\n<v Ann>Hi</v> &amp;\nyou\n\n01:00:03.000 --> 01:00:04.000\nBye\n',
    [
      [1000, 2000, 'Hi & you'],
      [3_603_000, 3_604_000, 'Bye'],
    ],
  ],
  ['a.sub', LONG_TIMES, []],
])('%s', async (name, text, expected) => {
  answer(text);
  const cues = await subtitleParser(`https://files.example/${name}`);
  expect(cues.map(({ start, end, part }) => [start, end, part])).toEqual(expected);
  expect(readFile).not.toHaveBeenCalled();
});

test.each([
  '1\n00:00:01,000 --> 00:00:02,000\nHi',
  'WEBVTT\n\n00:01.000 --> 00:02.000\nHi',
  'WEBVTT\n\n1\n00:00:01.000 --> 00:00:02.000 align:start\n<v Ann>Hi',
])('a copy on the device is read whatever its format, and without a network: %j', async (text) => {
  jest.mocked(fetchWithTimeout).mockClear();
  jest.mocked(readFile).mockResolvedValueOnce(text);
  expect(await subtitleParser(`${FILE_SYSTEM_PATH}subtitles/step/7/English`)).toEqual([
    { start: 1000, end: 2000, part: 'Hi' },
  ]);
  expect(fetchWithTimeout).not.toHaveBeenCalled();
});

test('subtitles of older Windows programs keep their accents', async () => {
  answer(
    Uint8Array.from('1\n00:00:01,000 --> 00:00:02,000\nCaf\xe9 \x96 \x803', (character) => character.charCodeAt(0)),
  );
  expect(await subtitleParser('https://files.example/a.srt')).toMatchObject([{ part: 'Café – €3' }]);
});

test('a refusal is a failure, and not a film without words', async () => {
  answer('<html></html>', 404);
  await expect(subtitleParser('https://files.example/a.srt')).rejects.toThrow('Status 404');
});

test.each([
  [999, ''],
  [1000, 'a'],
  [2000, 'a'],
  [2001, ''],
  [5500, 'c'],
  [7000, ''],
])('at %d ms: "%s"', (time, text) => {
  const cues = ['a', 'b', 'c'].map((part, index) => ({ start: 1000 + 2000 * index, end: 2000 + 2000 * index, part }));
  expect(findText(cues, time)).toBe(text);
});
