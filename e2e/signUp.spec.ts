import { expect, test } from './journey';
import { enterCompany, sendForm } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const EMAIL = 'ida.berg@post.example';
const PASSWORD = 'meadow2024';

test('somebody signs up, follows the link in the mail and signs in', async ({ page, platform, context }) => {
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const expectText = (text: string) => expect(page.getByText(text, { exact: true })).toBeVisible();
  const submit = () => page.getByRole('button', { name: 'Sign up' }).click();

  await enterCompany(page, 'meadow');
  await page.getByRole('link', { name: 'Sign up' }).click();
  await field('Password *').fill('abc');
  await expectText('Password must contain at least 8 characters.');
  await expectText('Passwords do not match');

  await field('Email address *').fill('ida.berg');
  await field('Password *').fill(PASSWORD);
  await field('Confirm password *').fill(PASSWORD);
  await field('First name *').fill('Ida');
  await field('Last name *').fill('Berg');
  await page.getByTestId('registration-page-picker').getByRole('combobox').selectOption('English');
  await field('Employee number *').fill('M-7');
  await field('City *').fill('paris');
  await submit();
  await expect(field('Email address *')).toBeFocused();
  await expect(field('Email address *')).toBeInViewport({ ratio: 1 });
  await expectText('Invalid custom field value');
  // As keyboards complete a word.
  await field('Email address *').fill(`${EMAIL} `);
  await field('City *').fill('Paris ');
  await submit();
  await expectText('You just signed up!');

  await page.getByRole('button', { name: 'Back' }).click();
  await sendForm(page, EMAIL, PASSWORD);
  await expectText('Access denied: User registration is not validated. Please contact your administrator.');

  const [mail] = await platform.mails();
  expect(mail).toMatchObject({ to: EMAIL, company: 'meadow' });
  const mailed = await context.newPage();
  await mailed.goto(mail?.link ?? '');
  await expect(mailed.getByRole('heading', { name: 'Your account is ready' })).toBeVisible();
  await mailed.close();
  await sendForm(page, EMAIL, PASSWORD);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('whoever has forgotten the password gets a mail, and finds the login page as it was', async ({
  page,
  platform,
}) => {
  await enterCompany(page);
  await page.getByPlaceholder('Login').fill('lea');
  await page.getByText('Forgotten password?').click();
  await page.getByTestId('forgotten-password-page-input').fill(' learner ');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('A link to reset password has been sent to your email address.')).toBeVisible();
  expect(await platform.mails()).toMatchObject([{ to: 'lea.moreau@post.example', company: 'acme' }]);

  await page.goBack();
  await expect(page.getByPlaceholder('Login')).toBeVisible();
  await expect(page.getByPlaceholder('Login')).toHaveValue('lea');
});
