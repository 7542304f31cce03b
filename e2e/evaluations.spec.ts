import { send, showCard } from './answering';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

test('an evaluation is answered, and leaves the list', async ({ page, context, platform }) => {
  await signInAndSkipTours(page);
  const waiting = page.getByTestId('home_eval_card');
  await expect(waiting).toHaveText('2 Pending evaluations');
  await waiting.click();
  const cards = page.getByTestId('pending_eval_card');
  await expect(cards).toHaveText([/How was it\?Hygiene.*Live evaluation/, /Three months later/]);
  await cards.first().click();
  await page.getByRole('button', { name: /let's go/i }).click();
  await page.getByRole('radio').nth(6).click();

  // A phone ends apps that are out of sight.
  await page.waitForTimeout(1000);
  await page.reload();
  await waiting.click();
  await cards.first().click();
  await page.getByRole('button', { name: /let's go/i }).click();
  await expect(page.getByRole('radio').nth(6)).toBeChecked();
  await showCard(page, 2);
  await page.getByRole('radio', { name: 'Yes' }).click();
  await showCard(page, 3);
  await page.getByTestId('open-question-answer').fill('Fine');
  await page.goBack();
  await page.getByRole('button', { name: 'Submit', exact: true }).click();
  await expect(page.getByText('You’ve answered 3 questions out of 3.')).toBeInViewport({ ratio: 1 });
  await send(page);
  await expect(page.getByRole('button', { name: 'See my answers' })).toBeVisible();
  const [sent] = (await platform.requests()).filter(({ path }) => path.includes('postUserAnswers'));
  expect(sent?.body).toMatchObject({
    'data[answers][0][answer]': '7',
    'data[answers][1][answer]': '1',
    'data[answers][2][answer]': 'Fine',
  });

  await page.goBack();
  await expect(cards).toHaveText([/Three months later/]);
  await page.goBack();
  await expect(waiting).toHaveText('1 Pending evaluations');
  await context.setOffline(true);
  await waiting.click();
  await expect(cards).toHaveText([/Three months later/]);
  await cards.click();
  await expect(page.getByTestId('evaluation-failed')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByRole('button', { name: /let's go/i })).toBeVisible();
});

test('evaluations that could not be loaded come once the network is back', async ({ page, context }) => {
  await signInAndSkipTours(page);
  const cards = page.getByTestId('pending_eval_card');
  const begin = page.getByRole('button', { name: /let's go/i });
  for (const [opener, content] of [
    [page.getByTestId('home_eval_card'), cards.nth(1)],
    [cards.first(), begin],
  ] as const) {
    await context.setOffline(true);
    await opener.click();
    await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
    await context.setOffline(false);
    await expect(content).toBeVisible();
  }
});
