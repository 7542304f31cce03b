import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import encodeQR from 'qr';
import { test as base } from './journey';

const WIDTH = 640;
const HEIGHT = 480;
const LARGEST_DOT = 12;

/** A film of two equal pictures, with a code in the middle. */
function drawCode(text: string): Buffer {
  const dots = encodeQR(text, 'raw');
  const size = Math.min(LARGEST_DOT, Math.floor(HEIGHT / dots.length));
  const toDot = (place: number, side: number) => Math.floor((place - (side - dots.length * size) / 2) / size);
  const brightness = Buffer.alloc(WIDTH * HEIGHT, 255);
  for (const index of brightness.keys()) {
    const row = dots[toDot(Math.floor(index / WIDTH), HEIGHT)];
    if (row?.[toDot(index % WIDTH, WIDTH)]) brightness[index] = 0;
  }
  const picture = [Buffer.from('FRAME\n'), brightness, Buffer.alloc((WIDTH * HEIGHT) / 2, 128)];
  return Buffer.concat([Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 C420jpeg\n`), ...picture, ...picture]);
}

/** A journey with a code before the browser's camera. A camera that is on goes on showing the former one. */
export const test = base.extend<{ showCode: (text: string) => void }, { film: string }>({
  film: [
    // biome-ignore lint/correctness/noEmptyPattern: The runner wants to see which fixtures are needed.
    async ({}, use) => {
      const folder = mkdtempSync(path.join(tmpdir(), 'camera-'));
      await use(path.join(folder, 'code.y4m'));
      rmSync(folder, { recursive: true });
    },
    { scope: 'worker' },
  ],
  launchOptions: [
    ({ launchOptions, film }, use) =>
      use({
        ...launchOptions,
        args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
      }),
    { scope: 'worker' },
  ],
  showCode: ({ film }, use) => use((text) => writeFileSync(film, drawCode(text))),
});
