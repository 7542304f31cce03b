import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

async function enter(page: Page, control: Locator) {
  await control.waitFor();
  do await page.keyboard.press('Tab');
  while (!(await control.evaluate((button) => button === document.activeElement)));
  await page.keyboard.press('Enter');
}

const WAYS: Record<string, (control: Locator, page: Page) => Promise<void>> = {
  'the mouse': (control) => control.click(),
  'a finger': (control) => control.tap(),
  'Tab and Enter': (control, page) => enter(page, control),
};

for (const [way, press] of Object.entries(WAYS)) {
  test(`pairs are made and taken apart with ${way}, and kept`, async ({ page }) => {
    await page.goto('/specimens/questions');
    await page.getByRole('radio', { name: 'Question 4' }).click();
    const card = page.getByTestId('question-card');
    const record = page.getByTestId('question-record');
    const pairs = card.getByTestId('dragndrop_question_pair');
    const pressCard = (name: string) => press(card.getByRole('button', { name, exact: true }), page);

    await pressCard('Burn');
    await pressCard('Cool water');
    await expect(pairs).toHaveCount(1);
    await pressCard('Cut');
    await pressCard('Plaster');
    await expect(pairs).toHaveCount(3);
    await expect(record).toContainText(/Burn.+Cool water.+Cut.+Plaster.+Sprain.+Ice pack/);
    await expect(page.getByTestId('question-answered')).toHaveText('Answered');

    // Whoever pairs quickly means no pair that lies under the finger by now.
    await page.waitForTimeout(1500);
    await pressCard('Cut, Plaster');
    await expect(card.getByRole('button')).toHaveCount(4);
    await expect(record).toContainText('[{\\"img\\":\\"\\",\\"text\\":\\"Cut\\"}]');

    await page.reload();
    await page.getByRole('radio', { name: 'Question 4' }).click();
    await expect(pairs).toHaveCount(2);
    await expect(card.getByRole('button', { name: 'Cut', exact: true })).toBeVisible();
  });
}
