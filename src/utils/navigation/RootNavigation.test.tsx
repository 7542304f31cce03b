/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { setCurrentScreen } from '@/modules/authentication/actions';
import { AuthScreens, FLAGS } from '@/modules/authentication/constants';
import { storeFlag } from '@/modules/flags/actions';
import { AnalyticsService } from '@/services/AnalyticsService';
import { renderInApp } from '@/store/renderInApp';
import { NavigationService } from './NavigationService';
import { RootNavigation } from './RootNavigation';

const { goBack, navigate, navigationRef } = NavigationService;

const openPages = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

test('the login page brings the navigator when somebody leaves it, and keeps what is typed', async () => {
  const logPage = jest.spyOn(AnalyticsService, 'logNavigationEvent').mockReturnValue();
  const { store, getByTestId, getByPlaceholderText, findByTestId } = await renderInApp(<RootNavigation />);
  getByTestId('reconnection-screen');
  act(() => navigate('ForgottenPassword', {}));
  expect(openPages()).toBeUndefined();

  act(() => void store.dispatch(storeFlag(FLAGS.APP_DISPATCH_LOADING, false)));
  act(() => void store.dispatch(setCurrentScreen(AuthScreens.CLASSIC_AUTH_STATE)));
  const field = getByPlaceholderText('Login');
  fireEvent.change(field, { target: { value: 'lea' } });

  // Whoever is quicker than the code can still go back.
  act(() => navigate('ForgottenPassword', {}));
  act(goBack);
  expect(navigationRef.current).toBeNull();
  expect(openPages()).toEqual(['Login']);

  act(() => navigate('ForgottenPassword', {}));
  await findByTestId('forgotten-password-page', undefined, { timeout: 20_000 });
  expect(field.closest('[aria-hidden="true"]')).not.toBeNull();
  act(() => navigate('Registration', {}));
  expect(openPages()).toEqual(['Login', 'ForgottenPassword', 'Registration']);
  act(goBack);
  act(goBack);
  expect(openPages()).toEqual(['Login']);
  expect(field.closest('[aria-hidden="true"]')).toBeNull();
  expect(getByPlaceholderText('Login')).toBe(field);
  expect(field).toHaveProperty('value', 'lea');

  expect(logPage.mock.calls.map(([{ routeName }]) => routeName)).toEqual([
    'Login',
    'ForgottenPassword',
    'Login',
    'ForgottenPassword',
    'Registration',
    'ForgottenPassword',
    'Login',
  ]);
});
