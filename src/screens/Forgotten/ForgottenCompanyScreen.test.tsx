/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
// biome-ignore lint/style/noRestrictedImports: The screen is tried together with the workflow that answers it.
import { authenticationSagas } from '@/modules/authentication/sagas';
import { prepareTestPlatform, startTestStore } from '@/modules/middleware/testSession';
import { renderInApp } from '@/store/renderInApp';
import { ForgottenCompanyScreen } from './ForgottenCompanyScreen';

const TROUBLE = { method: 'GET', path: '/mw/users/sendSubDomainRemindMail', status: 500 };

const platform = prepareTestPlatform();

test.each([
  ['a known name', 'suspended', [], 'status', 'An email has been sent to your email address.'],
  ['an unknown name', 'nobody', [], 'alert', "We couldn't find your company. Try again!"],
  ['a server in trouble', 'suspended', [TROUBLE], 'alert', 'Something went wrong, please try again later'],
])('whoever asks hears of %s', async (_, username, faults, role, text) => {
  for (const fault of faults) await platform.addFault(fault);
  const { store } = await startTestStore(authenticationSagas);
  const { getByTestId, findByRole } = await renderInApp(<ForgottenCompanyScreen />, store);

  fireEvent.change(getByTestId('forgotten-password-page-input'), { target: { value: username } });
  fireEvent.click(getByTestId('forgotten-password-page-send-button'));
  expect((await findByRole(role)).textContent).toBe(text);
});
