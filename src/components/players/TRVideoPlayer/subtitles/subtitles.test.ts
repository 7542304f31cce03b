import { readFile } from '@/modules/media/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { fetchWithTimeout } from '@/platform/http';
import { findText } from './findText';
import { subtitleParser } from './subtitleParser';

jest.mock('@/modules/media/files', () => ({ readFile: jest.fn(async () => false) }));
jest.mock('@/platform/http', () => ({ fetchWithTimeout: jest.fn() }));
const answer = (text: string, status = 200) =>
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
  ['a.txt', '1\n00:00:01.5 --> 00:00:02.25\nHi\nyou', [[1500, 2250, 'Hi\nyou']]],
  [
    'a.vtt',
    'WEBVTT\n\nNOTE x\n\n1\n00:01.000 --> 00:02.000 line:0\n<b>Hi</b>\nyou\n\n01:00:03.000 --> 01:00:04.000\nBye\n',
    [
      [1000, 2000, 'Hi you'],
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

test('a copy on the device is read whatever its format, and without a network', async () => {
  jest.mocked(fetchWithTimeout).mockClear();
  jest.mocked(readFile).mockResolvedValue('WEBVTT\n\n00:01.000 --> 00:02.000\nHi');
  expect(await subtitleParser(`${FILE_SYSTEM_PATH}subtitles/step/7/English`)).toHaveLength(1);
  expect(fetchWithTimeout).not.toHaveBeenCalled();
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
