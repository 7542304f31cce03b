import { call, type SagaGenerator, select } from 'typed-redux-saga';
import { DeveloperConfig } from '@/config/developerConfig';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { hasReason } from '@/modules/middleware/answers';
import { withLoading } from '@/modules/workflows/loading';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { acceptTermsOfUse, changePassword } from '../actions';
import { FLAGS } from '../constants';
import type { ForcedScreen } from '../types';

interface ChecksAnswer {
  password?: { shouldChangePassword?: boolean; passwordExpired?: boolean } | null;
  shouldAcceptTerms?: boolean;
}

/** As the server spells it. */
const SAME_PASSWORD = 'Same paswword';

/** What the user has to pass before the app opens. Offline that is nothing. */
export function* getScreensOnLoginOrDispatch(): SagaGenerator<ForcedScreen[]> {
  if (!(yield* select(isConnectedSelector))) return [];
  const answer = yield* getFromMiddleware<ChecksAnswer | null>('/mobiles/runChecksOnLoginOrReconnection');

  const screens: ForcedScreen[] = [];
  if (answer?.password?.shouldChangePassword) {
    const passwordExpired = Boolean(answer.password.passwordExpired);
    screens.push({ name: 'PasswordChange', params: { passwordExpired } });
  }
  if (answer?.shouldAcceptTerms) screens.push({ name: 'TermsOfUse', params: {} });
  return screens;
}

/** Leads to the first screen, which leads on to the others, or into the app. Nothing leads back. */
export function redirectToNextScreen([screen, ...nextScreens]: readonly ForcedScreen[] = []): void {
  if (screen) NavigationService.navigate(screen.name, { ...screen.params, nextScreens }, true);
  else NavigationService.replace(DeveloperConfig.ENTRY_SCREEN || 'Main', DeveloperConfig.ENTRY_PARAMS);
}

export const acceptTermsOfUseSaga = withLoading(
  { loading: FLAGS.ACCEPT_TERMS_OF_USE_LOADING },
  function* ({ payload }: ReturnType<typeof acceptTermsOfUse>) {
    try {
      yield* sendToMiddleware('POST', '/settings/TOS/acceptRefuseCurrentUser/accept');
    } catch {
      yield* call(ToastsService.showError, t('something_went_wrong'));
      return;
    }
    redirectToNextScreen(payload.nextScreens);
  },
);

export const changePasswordSaga = withLoading(
  { loading: FLAGS.CHANGE_PASSWORD_LOADING },
  function* ({ payload: { password, passwordExpired, nextScreens } }: ReturnType<typeof changePassword>) {
    try {
      const form = `passwordexpired=${passwordExpired}&password=${encodeURIComponent(password)}`;
      yield* sendToMiddleware('PUT', '/users/ChoosePassword/putNewPassword', form);
    } catch (error) {
      const isSame = hasReason(error, SAME_PASSWORD);
      const key = isSame ? 'password_error_messages.same_password' : 'something_went_wrong';
      yield* call(ToastsService.showError, t(key));
      return;
    }
    redirectToNextScreen(nextScreens);
  },
);
