import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync, gzipSync } from 'node:zlib';
import { type RunningPlatform, startPlatform } from './startPlatform';

const SCRIPT = '/_expo/index-0123456789abcdef0123456789abcdef.js';
const record = (content: string) => `<script type="application/json" id="launch">${content}</script>`;
const launchArguments = { NAME: '</script><script>alert(1)</script>$&' };

let folder: string;
let platform: RunningPlatform;

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'built-app-'));
  const webRoot = join(folder, 'dist');
  mkdirSync(join(webRoot, '_expo'), { recursive: true });
  writeFileSync(join(folder, 'outside.txt'), 'outside');
  writeFileSync(join(webRoot, 'index.html'), `<html><head>${record('{"build":{"EDITION":"other"}}')}</head></html>`);
  writeFileSync(join(webRoot, 'icon@2x.png'), 'icon');
  writeFileSync(join(webRoot, SCRIPT), 'plain');
  writeFileSync(join(webRoot, `${SCRIPT}.gz`), gzipSync('compressed'));
  writeFileSync(join(webRoot, `${SCRIPT}.br`), brotliCompressSync('smaller'));
  writeFileSync(join(webRoot, 'font.ttf.gz'), gzipSync('font'));
  platform = await startPlatform({ webRoot, launchArguments, build: { EDITION: 'companies' } });
});
afterAll(async () => {
  await platform.close();
  rmSync(folder, { recursive: true });
});

test.each(['/', '/training/view/12?tab=a.b', '/index.html'])('%s is the page with the launch record', async (path) => {
  const answer = await fetch(platform.url + path);
  expect([answer.status, answer.headers.get('Cache-Control')]).toEqual([200, 'no-cache']);

  const page = await answer.text();
  const [, content = ''] = /id="launch">(.*?)<\/script><\/head>/.exec(page) ?? [];
  expect(JSON.parse(content)).toEqual({
    arguments: launchArguments,
    build: expect.objectContaining({ EDITION: 'companies', APP_KEY: 'demo-app-key' }),
  });
});

test.each([
  [
    SCRIPT,
    'gzip, deflate, br;q=0.9',
    'smaller',
    'br',
    'public, max-age=31536000, immutable',
    'text/javascript; charset=utf-8',
  ],
  ['/font.ttf', 'gzip, br', 'font', 'gzip', 'no-cache', 'font/ttf'],
  [SCRIPT, 'gzip', 'compressed', 'gzip', 'public, max-age=31536000, immutable', 'text/javascript; charset=utf-8'],
  [SCRIPT, 'identity', 'plain', null, 'public, max-age=31536000, immutable', 'text/javascript; charset=utf-8'],
  ['/icon%402x.png', 'gzip', 'icon', null, 'no-cache', 'image/png'],
])('the built file %s for a caller that takes %s', async (path, encoding, content, sentAs, caching, type) => {
  const answer = await fetch(platform.url + path, { headers: { 'Accept-Encoding': encoding } });
  expect(await answer.text()).toBe(content);
  expect(['Content-Encoding', 'Cache-Control', 'Content-Type'].map((name) => answer.headers.get(name))).toEqual([
    sentAs,
    caching,
    type,
  ]);
});

test.each(['/_expo/index-old.js', '/..%2foutside.txt', '/_expo/%2e%2e%2f%2e%2e%2foutside.txt', '/control/unknown'])(
  '%s does not exist',
  async (path) => {
    expect((await fetch(platform.url + path)).status).toBe(404);
  },
);
