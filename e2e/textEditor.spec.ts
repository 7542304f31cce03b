import type { Page } from '@playwright/test';
import { expect, test } from './journey';

async function open(page: Page, name = 'new') {
  await page.goto('/specimens/textEditor');
  const specimen = page.getByTestId(name);
  const editor = specimen.frameLocator('iframe');
  return { editor, field: editor.getByRole('textbox'), heard: specimen.getByTestId('heard') };
}

test('what is written comes as the platform writes it', async ({ page }) => {
  const { editor, field, heard } = await open(page);
  await field.click();
  await page.keyboard.type('Hi ');
  await editor.getByRole('button', { name: 'Bold' }).click();
  await page.keyboard.type('you');
  await expect(heard).toHaveText('<p>Hi <strong>you</strong></p>');

  await page.keyboard.press('Enter');
  await editor.getByRole('button', { name: 'Bold' }).click();
  await editor.getByRole('button', { name: 'List', exact: true }).click();
  await page.keyboard.type('one');
  await expect(heard).toHaveText('<p>Hi <strong>you</strong></p><ul><li>one</li></ul>');
});

test('colours and emoticons are chosen', async ({ page }) => {
  const { editor, field, heard } = await open(page);
  await field.click();
  await editor.getByRole('button', { name: 'Text colour' }).click();
  await editor.getByRole('button', { name: '#E4293A' }).click();
  await page.keyboard.type('red');
  await editor.getByRole('button', { name: 'Emoticons' }).click();
  await editor.getByRole('button', { name: '👍' }).click();
  await expect(heard).toContainText('red👍');
  await expect(heard).toContainText('rgb(228, 41, 58)');
});

test('a given text keeps all but what is written, runs nothing, and can be emptied', async ({ page }) => {
  const { field, heard } = await open(page, 'given');
  await field.click();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.type('!');
  await expect(heard).toHaveText(
    '<p>Hi <b>you</b> &amp; &lt;me&gt;<br>\n<img src="data:," onerror="document.body.textContent = 1">' +
      '<a class="fr-file" href="https://acme.example/a.pdf">a.pdf</a></p><p>End!</p>',
  );
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.press('Delete');
  await expect(heard).toHaveText('<p><br></p>');
});

test('the toolbar speaks the language of the app', async ({ page }) => {
  for (const [language, name] of [
    ['Deutsch', 'Fett'],
    ['Português (Brasil)', 'Negrito'],
    ['中文', '粗体'],
    ['Norsk', 'Bold'],
  ] as const) {
    const { editor } = await open(page);
    const restart = page.waitForEvent('load');
    await page.getByTestId('look-bar').getByText(language, { exact: true }).click();
    await restart;
    await expect(editor.getByRole('button', { name })).toBeVisible();
  }
});
