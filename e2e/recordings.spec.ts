import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { setVisibility } from './setVisibility';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, missingFiles: /\/talk\.mp3$/ });

async function openStep(page: Page, title: string): Promise<void> {
  await signInAndSkipTours(page);
  await page.goto('/training/view/180/step/1801');
  await page.getByTestId('training_step_touchable').filter({ hasText: title }).click();
}

const times = (page: Page) => page.getByTestId('audio-player-times');

test('a recorded talk is heard to its end, and waits at its start again', async ({ page, platform }) => {
  await platform.changeSetting({ company: 'acme', section: 'mytrainings', key: 'validated', value: true });
  await openStep(page, 'Ask the driver');
  await expect(times(page)).toHaveText('00:00 / 00:30');
  await page.getByRole('button', { name: 'Play button' }).click();
  await expect(times(page)).not.toHaveText('00:00 / 00:30');
  await setVisibility(page, 'hidden');
  const heard = String(await times(page).textContent());
  await page.waitForTimeout(1500);
  await expect(times(page)).toHaveText(heard);
  await setVisibility(page, 'visible');
  await expect(times(page)).not.toHaveText(heard);

  const press = async (slider: string, share: number) => {
    const track = page.getByTestId(slider);
    const { width = 0 } = (await track.boundingBox()) ?? {};
    await track.click({ position: { x: share * width, y: 10 } });
  };
  const volume = page.getByRole('slider', { name: 'Volume' });
  await press('audio-player-volume', 0);
  await expect(volume).toHaveAttribute('aria-valuetext', '0 %');
  await press('audio-player-position', 1);

  const findReports = async () => {
    const requests = await platform.requests();
    const reports = requests.flatMap(({ method, path, body }) => {
      if (path === '/mw/stepdatas/addStepData/1804') return (body as { value: string }).value;
      return method === 'PUT' && path.startsWith('/mw/userstepstates/') ? 'done' : [];
    });
    return reports.sort();
  };
  await expect.poll(findReports).toEqual(['complete', 'done', 'mute', 'play', 'viewSmartphone']);
  await expect(times(page)).toHaveText('00:00 / 00:30');
  await expect(page.getByRole('button', { name: 'Play button' })).toBeVisible();
  await expect(volume).toHaveAttribute('aria-valuetext', '0 %');
});

test('a talk that cannot be loaded says so, and is asked for again with the network', async ({
  page,
  context,
  platform,
}) => {
  await platform.addFault({ method: 'GET', path: '/talk.mp3', status: 404 });
  await openStep(page, 'Ask the driver');
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  await context.setOffline(true);
  await expect(page.getByText('No internet connection')).toBeVisible();
  await context.setOffline(false);
  await expect(times(page)).toHaveText('00:00 / 00:30');
});

test('the beginning of a description leads to all of it', async ({ page }) => {
  await openStep(page, 'Tour');
  const description = page.getByTestId('step-description');
  await expect(description).toHaveText('DESCRIPTIONWhat every driver checks & signs befor...');
  await description.click();
  await expect(page).toHaveTitle('Description');
  await expect(page.getByText('What every driver checks & signs before the first ride.')).toBeVisible();
  await page.goBack();
  await expect(description).toBeVisible();
});
