import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { logOut } from '@/modules/authentication/actions';
import { passwordBannedListSelector, passwordReuseLimitSelector } from '@/modules/authentication/selectors/policy';
import { MediaFileType } from '@/modules/media/constants';
import { uploadAllFiles } from '@/modules/media/sharedSagas';
import type { UploadFile, UploadResult } from '@/modules/media/types';
import { findRefusal } from '@/modules/middleware/answers';
import { attempt } from '@/modules/workflows/attempt';
import { withFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { askIfLost, sendOnce } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchLatest } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import { Metrics } from '@/theme/Metrics';
import { toFormData } from '@/utils/formData';
import { objectToQueryString } from '@/utils/query';
import {
  requestAccountDeletion,
  storeProfileImage,
  storeUpdatedUser,
  updatePassword,
  updateProfileImage,
  updateUser,
} from '../actions';
import type { UpdatedUserAnswer } from '../answers';
import { FLAGS, getFlag } from '../constants';
import { formatUpdatedUser, formatUserToMiddleware } from '../formatters';
import { customUserInfoFieldSelector } from '../selectors';
import type { PasswordForm } from '../types';

const { HIDE_CHANGE_PASSWORD_DIALOG, INCORRECT_PASSWORD } = EventBus.EVENTS;

/** Milliseconds for which the dialog still shows that it works. */
const PAUSE_AFTER_CHANGE = 400;

function* updateUserSaga({ payload: { form } }: ReturnType<typeof updateUser>) {
  try {
    const body = objectToQueryString(formatUserToMiddleware(form, yield* select(customUserInfoFieldSelector)));
    const answer = yield* askIfLost(() => sendToMiddleware<UpdatedUserAnswer>('PUT', '/users/current', body));
    AnalyticsService.logEvent(EventName.ProfileUpdated);
    yield* put(storeUpdatedUser(formatUpdatedUser(answer, form)));
  } catch (error) {
    yield* call(ToastsService.showError, findRefusal(error)?.reason || t('something_went_wrong'));
    throw error;
  }
}

const USED_PASSWORDS = '/users/isPasswordAlreadyUsedByUser';

const isKnown = (path: string, password: string) => sendToMiddleware('POST', path, toFormData({ password }));

/** What the company has against a new password, by lists that only the platform has. */
function* findPasswordFault(password: string): SagaGenerator<string | undefined> {
  const nb = yield* select(passwordReuseLimitSelector);
  if (nb > 0 && (yield* isKnown(USED_PASSWORDS, password))) {
    return t('password_error_messages.password_already_used', { nb });
  }
  const hasBannedList = (yield* select(passwordBannedListSelector)) > 0;
  if (hasBannedList && (yield* isKnown('/users/isBannedPassword', password))) {
    return t('password_error_messages.password_dictionary');
  }
  return undefined;
}

/** Gives why the password stays as it is. */
function* sendPassword({ password, confirmpassword, existingpassword }: PasswordForm) {
  const form = { password, 'current-password': existingpassword, password_again: confirmpassword };
  try {
    yield* sendToMiddleware('PUT', '/users/modifyPassword', objectToQueryString(form));
    return undefined;
  } catch (error) {
    // A network that fails says nothing about the password.
    if (!findRefusal(error)) throw error;
    EventBus.emit(INCORRECT_PASSWORD);
    return t('password_error_messages.incorrect_password');
  }
}

/** The same when the answer was lost. The password was none of the last ones: by now it is, if it was changed. */
function* findOutcome(password: string, failure: unknown) {
  const canTell = (yield* select(passwordReuseLimitSelector)) > 0;
  const outcome = canTell ? yield* attempt(isKnown(USED_PASSWORDS, password)) : undefined;
  if (!outcome) return t('may_have_gone_through');
  if (!outcome.answer) throw failure;
  return undefined;
}

function* changePassword(form: PasswordForm) {
  const { password } = form;
  const fault =
    (yield* findPasswordFault(password)) ??
    (yield* askIfLost(
      () => sendPassword(form),
      (failure) => findOutcome(password, failure),
    ));
  if (fault) return fault;
  yield* delay(PAUSE_AFTER_CHANGE);
  EventBus.emit(HIDE_CHANGE_PASSWORD_DIALOG);
  return undefined;
}

const updatePasswordSaga = withFailureToast(
  'Error in updatePasswordSaga',
  function* update({ payload: { form } }: ReturnType<typeof updatePassword>) {
    // What was wrong with the last attempt would lie over the news that this one has succeeded.
    yield* call(ToastsService.hide);
    const fault = yield* changePassword(form);
    if (fault) yield* call(ToastsService.showError, fault);
  },
);

/** Nothing where the upload has failed, and has told the user. */
function* uploadImage(image: UploadFile): SagaGenerator<string | undefined> {
  const results: UploadResult[] = [];
  yield* call(uploadAllFiles, [image], MediaFileType.Avatar, results, { isToSendAll: true });
  const [result] = results;
  if (!result) throw new Error('The picture was not uploaded');
  if (!result.status) return undefined;

  const form = toFormData({ fileId: result.fileId });
  const answer = yield* askIfLost(() =>
    sendToMiddleware<{ imgUrl?: string | null } | null>('POST', '/mobiles/updateUserProfileImage', form),
  );
  if (!answer?.imgUrl) throw new Error('The picture has no address');
  return answer.imgUrl;
}

const updateProfileImageSaga = withFailureToast(
  'Error in updateProfileImageSaga',
  function* update({ payload: { image } }: ReturnType<typeof updateProfileImage>) {
    const address = yield* uploadImage(image);
    if (!address) return;
    yield* put(storeProfileImage(address));
    AnalyticsService.logEvent(EventName.ProfilePictureUploaded);
  },
);

function* requestAccountDeletionSaga() {
  if (!(yield* sendOnce(sendToMiddleware('POST', '/users/privacy_policy/request-data-deletion')))) return;
  yield* call(ToastsService.showSuccess, t('settings_request_account_deletion_success'));
  yield* delay(Metrics.NAVIGATION_TRANSITION_DURATION);
  yield* put(logOut('Profile', 'User requested account deletion'));
}

const { UPDATE_USER_LOADING, UPDATE_USER_ERROR, UPDATE_PASSWORD_LOADING } = FLAGS;
const DELETION_LOADING = getFlag('LOADING_REQUEST_ACCOUNT_DELETION');

export const accountSagas = [
  watchLatest(updateProfileImage, withLoading({ loading: 'PROFILE_IMAGE_LOADING' }, updateProfileImageSaga)),
  watchLatest(
    requestAccountDeletion,
    onlineOrTell(withLoading({ loading: DELETION_LOADING }, requestAccountDeletionSaga)),
  ),
  watchLatest(
    updateUser,
    onlineOrTell(withLoading({ loading: UPDATE_USER_LOADING, error: UPDATE_USER_ERROR }, updateUserSaga)),
  ),
  watchLatest(updatePassword, onlineOrTell(withLoading({ loading: UPDATE_PASSWORD_LOADING }, updatePasswordSaga))),
];
