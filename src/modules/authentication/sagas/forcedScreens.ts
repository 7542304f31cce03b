import { call, delay, put, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { DeveloperConfig } from '@/config/developerConfig';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { DeepLinkService } from '@/modules/deepLinks/DeepLinkService';
import { hasReason } from '@/modules/middleware/answers';
import { withinSession } from '@/modules/middleware/withinSession';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { askIfLost, findOut } from '@/modules/workflows/lostAnswers';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { type acceptTermsOfUse, type changePassword, storeForcedScreens } from '../actions';
import { FLAGS } from '../constants';
import { takeWaitingLink } from '../launchLink';
import type { ForcedScreen } from '../types';

interface ChecksAnswer {
  password?: { shouldChangePassword?: boolean; passwordExpired?: boolean } | null;
  shouldAcceptTerms?: boolean;
}

const getChecks = () => getFromMiddleware<ChecksAnswer | null>('/mobiles/runChecksOnLoginOrReconnection');

/** As the server spells it. */
const SAME_PASSWORD = 'Same paswword';

/** Milliseconds that the first screen gets before a link opens another one. */
const SETTLING_TIME = 500;

/** What the user has to pass before the app opens. Offline that is nothing. */
export function* getScreensOnLoginOrDispatch(): SagaGenerator<ForcedScreen[]> {
  if (!(yield* select(isConnectedSelector))) return [];
  const answer = yield* getChecks();

  const screens: ForcedScreen[] = [];
  if (answer?.password?.shouldChangePassword) {
    const passwordExpired = Boolean(answer.password.passwordExpired);
    screens.push({ name: 'PasswordChange', params: { passwordExpired } });
  }
  if (answer?.shouldAcceptTerms) screens.push({ name: 'TermsOfUse', params: {} });
  yield* put(storeForcedScreens(screens.length > 0));
  return screens;
}

/** Leads to the first screen, which leads on to the others, or into the app. Nothing leads back. */
export function redirectToNextScreen([screen, ...nextScreens]: readonly ForcedScreen[] = []): void {
  if (screen) NavigationService.navigate(screen.name, { ...screen.params, nextScreens }, true);
  else NavigationService.replace(DeveloperConfig.ENTRY_SCREEN || 'Main', DeveloperConfig.ENTRY_PARAMS);
}

const settle = withLoading({ loading: FLAGS.CHECK_NEXT_SCREENS_LOADING }, function* () {
  yield* delay(SETTLING_TIME);
});

/** Opens the page of the link that has waited until the user may enter the app. */
export function* followWaitingLink() {
  yield* withinSession(call(settle));
  // A link that arrives from now on opens its page itself.
  const link = yield* call(takeWaitingLink);
  if (link) DeepLinkService.validateDeepLinkUrl(link.href);
}

function* leaveForcedScreen(nextScreens: readonly ForcedScreen[] = []) {
  redirectToNextScreen(nextScreens);
  if (nextScreens.length === 0) yield* spawn(followWaitingLink);
}

export const acceptTermsOfUseSaga = withLoading(
  { loading: FLAGS.ACCEPT_TERMS_OF_USE_LOADING },
  function* ({ payload }: ReturnType<typeof acceptTermsOfUse>) {
    try {
      yield* askIfLost(() => sendToMiddleware('POST', '/settings/TOS/acceptRefuseCurrentUser/accept'));
    } catch (error) {
      showFailure(error);
      return;
    }
    yield* call(leaveForcedScreen, payload.nextScreens);
  },
);

/** Whoever has to choose no password any more has changed it. */
function* findOutcome(failure: unknown): SagaGenerator<unknown> {
  const answer = yield* getChecks();
  if (answer?.password?.shouldChangePassword) throw failure;
  return answer;
}

function* sendPassword(form: string): SagaGenerator<unknown> {
  try {
    return yield* sendToMiddleware('PUT', '/users/ChoosePassword/putNewPassword', form);
  } catch (error) {
    if (!hasReason(error, SAME_PASSWORD)) throw error;
    // That can be the new one already: an earlier press has arrived then, and nobody has heard of it.
    return yield* findOut(() => findOutcome(error));
  }
}

export const changePasswordSaga = withLoading(
  { loading: FLAGS.CHANGE_PASSWORD_LOADING },
  function* ({ payload: { password, passwordExpired, nextScreens } }: ReturnType<typeof changePassword>) {
    try {
      const form = `passwordexpired=${passwordExpired}&password=${encodeURIComponent(password)}`;
      yield* askIfLost(() => sendPassword(form), findOutcome);
    } catch (error) {
      if (hasReason(error, SAME_PASSWORD)) ToastsService.showError(t('password_error_messages.same_password'));
      else showFailure(error);
      return;
    }
    yield* call(leaveForcedScreen, nextScreens);
  },
);
