import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { Communicate } from '@/modules/Communicate';
import { companyIdSelector } from '@/modules/companyinfos/selectors';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { errorOf, readHttpError } from '@/modules/middleware/answers';
import { prepareEnvironment, send, UNCACHED } from '@/modules/middleware/request';
import { judge } from '@/modules/outbox/failures';
import { formatCustomFieldsToMiddleware } from '@/modules/profile/formatters';
import { customFieldsSelector } from '@/modules/settings/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { findOut, sendOnce } from '@/modules/workflows/lostAnswers';
import { readAnswer } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { toFormData } from '@/utils/formData';
import { Helpers } from '@/utils/Helpers';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { type registerUser, type remindCompany, type resetPassword, setCurrentScreen } from '../actions';
import { AuthScreens, FLAGS } from '../constants';
import { isPasswordOf } from '../sharedSagas';
import type { SignUpForm } from '../types';
import { User } from '../User';

const logFailure = (event: string, error: string): void => {
  const { subdomain, server } = User;
  AnalyticsService.logEvent(event, { status: 'error', error, subdomain, server });
};

/** Only a refusal says so. A server in trouble, a page in its place, or none at all, says nothing. */
function* isNameTaken(
  username: string,
  idcompany: number,
  subdomain: string | null,
  server?: string,
): SagaGenerator<boolean> {
  const path = `/users/isUniqueUser?${Helpers.objectToQueryString({ username, idcompany })}`;
  const request = { method: 'GET', path, subdomain, headers: UNCACHED };
  const response = yield* call(send, prepareEnvironment(server), request);
  if (response.status === 200) return errorOf(yield* call(readAnswer, response.json())) !== undefined;
  const failure = yield* call(readHttpError, 'isUniqueUser', response);
  if (judge(failure) !== 'refused') throw failure;
  return true;
}

/** A sign-up that may have gone through, without its passwords. Its name was free: once it is taken, there is that account. */
let openSignUp: string | undefined;

/** Gives the text that tells why there is no such account; nothing when there is one. */
function* signUp(form: SignUpForm): SagaGenerator<string | undefined> {
  const { email = '', password, confirmPassword, confirmpassword: _, firstname, lastname, language, ...answers } = form;
  if (!(yield* select(isConnectedSelector))) throw new Error('Not connected');
  const idcompany = yield* select(companyIdSelector);
  if (!idcompany) throw new Error('No idcompany provided');
  const company = [User.subdomain, User.server ?? undefined] as const;
  const isTaken = () => isNameTaken(email, idcompany, ...company);

  const account = {
    email,
    username: email,
    idcompany,
    idcompanytmp: idcompany,
    firstname,
    lastname,
    idlanguage: language,
    ...formatCustomFieldsToMiddleware(yield* select(customFieldsSelector), answers),
    sendJson: true,
    idpartner: User.partnerId || undefined,
  };
  const own = JSON.stringify(account);
  const former = openSignUp;
  const isFree = !(yield* former ? findOut(isTaken) : isTaken());
  if (isFree) {
    openSignUp = own;
    const body = toFormData({ ...account, password, confirmPassword });
    try {
      const answer = yield* call(Communicate.sendWithoutToken, 'POST', '/users', body, ...company);
      if (!answer) throw new Error('Unknown');
      openSignUp = undefined;
      return undefined;
    } catch (error) {
      yield* findOut(function* look() {
        if (!(yield* isTaken())) throw error;
      }, error);
    }
  }
  // By now the account can be that of the former press, which had another password.
  const isOwn = former
    ? (isFree || former === own) && (yield* findOut(() => isPasswordOf(email, password, ...company)))
    : isFree;
  openSignUp = undefined;
  return isOwn ? undefined : t('register_form.user_already_exists');
}

export const registerUserSaga = withLoading(
  { loading: FLAGS.REGISTER_USER_LOADING },
  function* ({ payload: { form } }: ReturnType<typeof registerUser>) {
    const isStillThere = NavigationService.rememberPlace();
    let refusal: string | undefined;
    try {
      refusal = yield* call(signUp, form);
    } catch (error) {
      logFailure(EventName.UserSignedUp, getErrorMessage(error));
      showFailure(error);
      return;
    }
    if (refusal) {
      logFailure(EventName.UserSignedUp, refusal);
      yield* call(ToastsService.showError, refusal);
      return;
    }
    if (isStillThere()) {
      NavigationService.goBack();
      yield* put(setCurrentScreen(AuthScreens.CONFIRM_EMAIL_STATE));
    }
    AnalyticsService.logEvent(EventName.UserSignedUp, { status: 'success' });
  },
);

const requestPassword = withLoading({ loading: FLAGS.RESET_PASSWORD_LOADING }, function* (username: string) {
  const body = toFormData({ username_recovery: username });
  const path = '/users/ResetPassword/postUsername';
  const { subdomain, server } = User;
  const request = call(Communicate.sendWithoutToken, 'POST', path, body, subdomain, server ?? undefined);
  const isSent = yield* sendOnce(request);
  if (isSent) yield* call(ToastsService.showSuccess, t('email_sent_password'));
  else logFailure(EventName.UserPasswordReset, 'Unknown');
  yield* put(storeFlag(FLAGS.RESET_PASSWORD_ERROR, !isSent));
});

export function* resetPasswordSaga({ payload: { username } }: ReturnType<typeof resetPassword>) {
  if (yield* select(isConnectedSelector)) yield* call(requestPassword, username);
  else showFailure();
}

/** Nobody has to say which company it is, so the edition's own servers are asked. */
export const remindCompanySaga = withLoading(
  { loading: FLAGS.REMIND_COMPANY_LOADING },
  function* ({ payload: { username } }: ReturnType<typeof remindCompany>) {
    yield* put(storeFlag(FLAGS.REMIND_COMPANY_OUTCOME_LOADED, ''));
    try {
      const path = `/users/sendSubDomainRemindMail?${Helpers.objectToQueryString({ username })}`;
      const answer: unknown = yield* call(Communicate.sendWithoutToken, 'GET', path);
      const isKnown = (typeof answer === 'string' || Array.isArray(answer)) && answer.length > 0;
      yield* put(storeFlag(FLAGS.REMIND_COMPANY_OUTCOME_LOADED, isKnown ? 'sent' : 'unknown'));
    } catch {
      yield* put(storeFlag(FLAGS.REMIND_COMPANY_OUTCOME_LOADED, 'failed'));
    }
  },
);
