import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

test('an answer is kept until the questions are begun anew', async ({ page }) => {
  const isFalse = page.getByRole('checkbox', { name: 'False' });
  const record = page.getByTestId('question-record');
  await page.goto('/specimens/questions');
  await isFalse.click();
  await expect(record).toHaveText('{"id":1,"type":"yesno","questionreopened":0,"questionCorrected":0,"response":"no"}');
  await expect(page.getByTestId('question-answered')).toHaveText('Answered');

  await page.reload();
  await expect(isFalse).toBeChecked();
  await page.getByRole('button', { name: 'Start anew' }).click();
  await expect(isFalse).not.toBeChecked();
  await expect(page.getByTestId('question-answered')).toHaveText('Not answered');
});
