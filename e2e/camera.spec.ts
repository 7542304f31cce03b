import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import encodeQR from 'qr';
import { test as base, expect } from './journey';

const WIDTH = 640;
const HEIGHT = 480;
const DOT = 12;

/** A film of two equal pictures, with a code in the middle. */
function drawCode(text: string): Buffer {
  const dots = encodeQR(text, 'raw');
  const toDot = (place: number, size: number) => Math.floor((place - (size - dots.length * DOT) / 2) / DOT);
  const brightness = Buffer.alloc(WIDTH * HEIGHT, 255);
  for (const index of brightness.keys()) {
    const row = dots[toDot(Math.floor(index / WIDTH), HEIGHT)];
    if (row?.[toDot(index % WIDTH, WIDTH)]) brightness[index] = 0;
  }
  const picture = [Buffer.from('FRAME\n'), brightness, Buffer.alloc((WIDTH * HEIGHT) / 2, 128)];
  return Buffer.concat([Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 C420jpeg\n`), ...picture, ...picture]);
}

/** The browser's camera sees a code that says "hello". */
const test = base.extend({
  launchOptions: [
    async ({ launchOptions }, use) => {
      const folder = mkdtempSync(path.join(tmpdir(), 'camera-'));
      const film = path.join(folder, 'code.y4m');
      writeFileSync(film, drawCode('hello'));
      const args = ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`];
      await use({ ...launchOptions, args });
      rmSync(folder, { recursive: true });
    },
    { scope: 'worker' },
  ],
});

test.use({ viewport: { width: 390, height: 844 } });

test('the camera tells of a code as long as it is on, and then lets go of the device', async ({ page, context }) => {
  await context.grantPermissions(['camera']);
  await page.goto('/specimens/camera');
  const camera = page.getByTestId('camera');
  const heard = page.getByRole('status').filter({ hasText: 'the last one "hello"' });
  await expect(heard).toHaveText(/^[2-9] codes/);

  const track = await camera.evaluateHandle((video: HTMLVideoElement) => {
    const [first] = video.srcObject instanceof MediaStream ? video.srcObject.getTracks() : [];
    return first;
  });
  await page.getByRole('button', { name: 'Switch off' }).click();
  await expect(camera).toBeHidden();
  expect(await track.evaluate((closed) => closed?.readyState)).toBe('ended');
  const count = await heard.textContent();
  await page.waitForTimeout(500);
  expect(await heard.textContent()).toBe(count);

  await page.getByRole('button', { name: 'Switch on' }).click();
  await expect(heard).not.toHaveText(count ?? '');
});

test('nothing shows until somebody else has got the permission', async ({ page, context }) => {
  await page.goto('/specimens/camera');
  await expect(page.getByRole('button', { name: 'Switch off' })).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(page.getByTestId('camera')).toHaveCount(0);
  await context.grantPermissions(['camera']);
  await expect(page.getByTestId('camera')).toBeVisible();
});
