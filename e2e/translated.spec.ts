import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours, signInOther } from './signIn';

/** As browsers do that translate pages: each text gives way to an element of theirs. */
const translate = (page: Page) =>
  page.evaluate(() => {
    document.documentElement.classList.add('translated-ltr');
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const texts: Text[] = [];
    while (walker.nextNode()) texts.push(walker.currentNode as Text);
    for (const text of texts) {
      const translated = document.createElement('font');
      translated.textContent = text.data;
      if (text.data.trim()) text.replaceWith(translated);
    }
  });

test('a translated talk goes on when a colleague stops typing', async ({ page, browser, address }) => {
  await signInAndSkipTours(page);
  const other = await signInOther(browser, address);
  for (const one of [page, other]) {
    await one.goto('/community/talk/32');
    await expect(one.getByTestId(/^community-message-/).first()).toBeVisible();
  }
  await other.getByRole('textbox', { name: 'Write your message...' }).pressSequentially('ten letter');
  await expect(page.getByTestId('community-typing')).toBeVisible();
  await translate(page);
  // Some put all parts of a text into one element.
  await page.getByTestId('community-typing').evaluate((line) => {
    const whole = document.createElement('font');
    whole.append(...line.childNodes);
    line.append(whole);
  });
  await expect(page.getByTestId('community-typing')).toBeHidden();
  await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
  await other.context().close();
});

test('a text opens where the browser translates it, unless only a page can show what it has', async ({
  page,
  platform,
}) => {
  const body = { content: '<p>Listen</p><audio controls></audio>' };
  await platform.addFault({ method: 'GET', path: '/mw/step_text/1092', status: 200, body, times: 9 });
  await signInAndSkipTours(page);
  await page.goto('/training/view/109/step/1091');
  const step = page.getByTestId('training_step_touchable').filter({ hasText: 'Chair' });
  await expect(step).toBeVisible();
  await translate(page);
  await step.click();
  await expect(page.getByRole('heading', { name: 'How high?' })).toBeVisible();
  await page.getByTestId('step-navigation-next').click();
  await expect(page.frameLocator('iframe').getByText('Listen')).toBeVisible();
});
