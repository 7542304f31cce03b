import { test } from './filmedCode';
import { expect } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

test('the camera tells of a code as long as it is on, and then lets go of the device', async ({
  page,
  context,
  showCode,
}) => {
  showCode('hello');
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

test('nothing shows until somebody else has got the permission', async ({ page, context, showCode }) => {
  showCode('hello');
  await page.goto('/specimens/camera');
  await expect(page.getByRole('button', { name: 'Switch off' })).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(page.getByTestId('camera')).toHaveCount(0);
  await context.grantPermissions(['camera']);
  await expect(page.getByTestId('camera')).toBeVisible();
});
