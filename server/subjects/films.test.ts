import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { preparePlatform } from '../preparePlatform';

const film = readFileSync(join(__dirname, '../films/film.mp4'));
const size = film.length;

const { platform } = preparePlatform();

test.each([
  [undefined, 200, null, 0, size],
  ['bytes=0-', 206, `bytes 0-${size - 1}/${size}`, 0, size],
  ['bytes=100-199', 206, `bytes 100-199/${size}`, 100, 200],
  [`bytes=100-${size + 5}`, 206, `bytes 100-${size - 1}/${size}`, 100, size],
  ['bytes=-50', 206, `bytes ${size - 50}-${size - 1}/${size}`, size - 50, size],
  ['bytes=0-1,5-6', 200, null, 0, size],
  [`bytes=${size}-`, 416, `bytes */${size}`, 0, 0],
])('a film for a player that asks for %s', async (Range, status, contentRange, start, end) => {
  const headers = { Origin: 'https://player.example', ...(Range && { Range }) };
  const answer = await fetch(`${platform.url}/demo/film.mp4`, { headers });
  expect([answer.status, answer.headers.get('Content-Range')]).toEqual([status, contentRange]);
  expect(answer.headers.get('Access-Control-Allow-Origin')).toBe('*');
  expect(film.subarray(start, end).equals(Buffer.from(await answer.arrayBuffer()))).toBe(true);
});

test('the stream names parts that are there', async () => {
  const list = await fetch(`${platform.url}/demo/film.m3u8`);
  expect(list.headers.get('Content-Type')).toBe('application/vnd.apple.mpegurl');
  const parts = (await list.text()).match(/[\w-]+\.m\w+/g) ?? [];
  const answers = await Promise.all(parts.map((name) => fetch(`${platform.url}/demo/${name}`)));
  expect(answers.map(({ status }) => status)).toEqual(Array(5).fill(200));
});

test.each(['none.mp4', '', '..%2ffiles.ts'])('/demo/%s does not exist', async (name) => {
  expect((await fetch(`${platform.url}/demo/${name}`)).status).toBe(404);
});
