import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { Communicate } from '@/modules/Communicate';
import { companyIdSelector } from '@/modules/companyinfos/selectors';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { errorOf, failOnTrouble } from '@/modules/middleware/answers';
import { prepareEnvironment, send, UNCACHED } from '@/modules/middleware/request';
import { formatCustomFieldsToMiddleware } from '@/modules/profile/formatters';
import { customFieldsSelector } from '@/modules/settings/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { toFormData } from '@/utils/formData';
import { Helpers } from '@/utils/Helpers';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { type registerUser, type remindCompany, type resetPassword, setCurrentScreen } from '../actions';
import { AuthScreens, FLAGS } from '../constants';
import type { SignUpForm } from '../types';
import { User } from '../User';

const logFailure = (event: string, error: string): void => {
  const { subdomain, server } = User;
  AnalyticsService.logEvent(event, { status: 'error', error, subdomain, server });
};

/** Only a refusal says so. A server in trouble, or none at all, says nothing. */
function* isNameTaken(username: string, idcompany: number): SagaGenerator<boolean> {
  const path = `/users/isUniqueUser?${Helpers.objectToQueryString({ username, idcompany })}`;
  const request = { method: 'GET', path, subdomain: User.subdomain, headers: UNCACHED };
  const response = yield* call(send, prepareEnvironment(User.server ?? undefined), request);
  failOnTrouble('isUniqueUser', response);
  return response.status !== 200 || errorOf(yield* call([response, response.json])) !== undefined;
}

/** The name of a sign-up whose answer is missing. It was free: once it is taken, the sign-up has worked. */
let sentName: string | undefined;

/** Gives the text that tells why there is no new account; nothing when there is one. */
function* signUp(form: SignUpForm): SagaGenerator<string | undefined> {
  const { email = '', password, confirmPassword, confirmpassword: _, firstname, lastname, language, ...answers } = form;
  if (!(yield* select(isConnectedSelector))) throw new Error('Not connected');
  const idcompany = yield* select(companyIdSelector);
  if (!idcompany) throw new Error('No idcompany provided');
  const name = `${idcompany}/${email}`;
  if (yield* call(isNameTaken, email, idcompany)) {
    if (sentName !== name) return t('register_form.user_already_exists');
    sentName = undefined;
    return undefined;
  }

  const body = toFormData({
    email,
    username: email,
    idcompany,
    idcompanytmp: idcompany,
    password,
    confirmPassword,
    firstname,
    lastname,
    idlanguage: language,
    ...formatCustomFieldsToMiddleware(yield* select(customFieldsSelector), answers),
    sendJson: true,
    idpartner: User.partnerId || undefined,
  });
  const server = User.server ?? undefined;
  sentName = name;
  try {
    const answer = yield* call(Communicate.sendWithoutToken, 'POST', '/users', body, User.subdomain, server);
    if (!answer) throw new Error('Unknown');
  } catch (error) {
    if (!(yield* call(isNameTaken, email, idcompany))) throw error;
  }
  sentName = undefined;
  return undefined;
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
      showFailure();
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
  try {
    yield* call(Communicate.sendWithoutToken, 'POST', path, body, subdomain, server ?? undefined);
    yield* call(ToastsService.showSuccess, t('email_sent_password'));
    yield* put(storeFlag(FLAGS.RESET_PASSWORD_ERROR, false));
  } catch {
    showFailure();
    logFailure(EventName.UserPasswordReset, 'Unknown');
    yield* put(storeFlag(FLAGS.RESET_PASSWORD_ERROR, true));
  }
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
