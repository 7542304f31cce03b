/*
 * Saves changes to the user's account on the platform: the profile form, the password, the picture
 * and the request for deletion. The profile in the store is changed only after the platform has
 * answered. Requests that may be repeated go through askIfLost, which takes a function so that a
 * new attempt gets a generator of its own. For the password, a flag in the store remembers from
 * one attempt to the next that a change may have arrived although no answer came.
 */
import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { logOut } from '@/modules/authentication/actions';
import { passwordBannedListSelector, passwordReuseLimitSelector } from '@/modules/authentication/selectors/policy';
import { serverSelector, subdomainSelector } from '@/modules/authentication/selectors/session';
import { isPasswordOf } from '@/modules/authentication/sharedSagas';
import { storeFlag } from '@/modules/flags/actions';
import { createFlagSelector } from '@/modules/flags/selectors';
import { MediaFileType } from '@/modules/media/constants';
import { uploadAllFiles } from '@/modules/media/sharedSagas';
import type { UploadFile, UploadResult } from '@/modules/media/types';
import { findRefusal } from '@/modules/middleware/answers';
import { showFailure, withFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { askIfLost, findOut, sendOnce } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchLatest } from '@/modules/workflows/watchers';
import { isUnanswered } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import { Metrics } from '@/theme/Metrics';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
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
import { customUserInfoFieldSelector, usernameSelector } from '../selectors';
import type { PasswordForm } from '../types';

const { HIDE_CHANGE_PASSWORD_DIALOG, INCORRECT_PASSWORD } = EventBus.EVENTS;
const { UPDATE_USER_LOADING, UPDATE_USER_ERROR, UPDATE_PASSWORD_LOADING, UPDATE_PASSWORD_ERROR } = FLAGS;

/** Milliseconds for which the dialog still shows that it works. */
const PAUSE_AFTER_CHANGE = 400;

function* updateUserSaga({ payload: { form } }: ReturnType<typeof updateUser>) {
  try {
    const body = objectToQueryString(formatUserToMiddleware(form, yield* select(customUserInfoFieldSelector)));
    const answer = yield* askIfLost(() => sendToMiddleware<UpdatedUserAnswer>('PUT', '/users/current', body));
    AnalyticsService.logEvent(EventName.ProfileUpdated);
    yield* put(storeUpdatedUser(formatUpdatedUser(answer, form)));
  } catch (error) {
    // Only a refusal can carry a reason to show, such as a field that is missing; other failures
    // get a general message.
    const reason = findRefusal(error)?.reason;
    if (reason) ToastsService.showError(reason);
    else showFailure(error);
    // Thrown on so that withLoading, which is given the error flag, does not take the failure for
    // a normal end.
    throw error;
  }
}

const USED_PASSWORDS = '/users/isPasswordAlreadyUsedByUser';

const isKnown = (path: string, password: string) => sendToMiddleware('POST', path, toFormData({ password }));

/** What the company has against a new password, by lists that only the platform has. */
function* findPasswordFault(password: string): SagaGenerator<string | undefined> {
  // A limit of 0 skips the request; otherwise the same number also goes into the message.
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
    // Raised before the error is thrown on, because a repeat or a later attempt may be refused for
    // the very reason that this one went through.
    if (isUnanswered(error)) yield* put(storeFlag(UPDATE_PASSWORD_ERROR, true));
    // A network that fails says nothing about the password.
    if (!findRefusal(error)) throw error;
    // A refusal counts as a wrong current password. It is returned and not thrown, so that
    // changePassword can still find out whether an earlier try had already made the change.
    return t('password_error_messages.incorrect_password');
  }
}

/** After a change without an answer the platform can refuse a password because it has it already. */
function* hasArrived(password: string): SagaGenerator<boolean> {
  // Without the flag no login is tried. If the user enters the current password as the new one, a
  // login with it would succeed, and the refusal would pass for a change that was made.
  if (!(yield* select(createFlagSelector(UPDATE_PASSWORD_ERROR)))) return false;
  const username = yield* select(usernameSelector);
  const subdomain = yield* select(subdomainSelector);
  const server = yield* select(serverSelector);
  return yield* findOut(() => isPasswordOf(username, password, subdomain, server));
}

function* changePassword(form: PasswordForm) {
  const { password } = form;
  // Remembered before the first request, since the user may leave the page while it runs.
  const isStillThere = NavigationService.rememberPlace();
  // The change is sent only if the lists have nothing against the password.
  const fault = (yield* findPasswordFault(password)) ?? (yield* askIfLost(() => sendPassword(form)));
  // After a lost answer a fault can mislead: the new password counts as used because it is in
  // place, or the old one is no longer valid. hasArrived then overrules the fault.
  const isRefused = fault !== undefined && !(yield* hasArrived(password));
  // Reached only when the outcome is known. An error thrown above skips this line, so the flag
  // survives for the next attempt.
  yield* put(storeFlag(UPDATE_PASSWORD_ERROR, false));
  if (isRefused) {
    // The fault is already a translated text, so it is compared with the translation of the same
    // key that sendPassword uses.
    if (fault === t('password_error_messages.incorrect_password')) EventBus.emit(INCORRECT_PASSWORD);
    return fault;
  }
  yield* delay(PAUSE_AFTER_CHANGE);
  EventBus.emit(HIDE_CHANGE_PASSWORD_DIALOG);
  // Whoever has not waited does not see what the page tells.
  if (!isStillThere()) ToastsService.showSuccess(t('password_changed'));
  return undefined;
}

const updatePasswordSaga = withFailureToast(
  'Error in updatePasswordSaga',
  function* update({ payload: { form } }: ReturnType<typeof updatePassword>) {
    // What was wrong with the last attempt would lie over the news that this one has succeeded.
    yield* call(ToastsService.hide);
    // A returned fault is something the user can correct; errors that are thrown go to
    // withFailureToast instead.
    const fault = yield* changePassword(form);
    if (fault) yield* call(ToastsService.showError, fault);
  },
);

/** Nothing where the upload has failed, and has told the user. */
function* uploadImage(image: UploadFile): SagaGenerator<string | undefined> {
  // uploadAllFiles reports through this list: no entry is treated as an error, while an entry
  // without a status ends the saga quietly.
  const results: UploadResult[] = [];
  yield* call(uploadAllFiles, [image], MediaFileType.Avatar, results, { isToSendAll: true });
  const [result] = results;
  if (!result) throw new Error('The picture was not uploaded');
  if (!result.status) return undefined;

  // The uploaded file is not yet the picture of the profile: this second request names it by its
  // id and brings back the address.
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
  // The request is handed over as a single generator, which cannot be run a second time. A falsy
  // outcome ends the saga here, so only a request that went through leads to the toast and the
  // sign-out.
  if (!(yield* sendOnce(sendToMiddleware('POST', '/users/privacy_policy/request-data-deletion')))) return;
  yield* call(ToastsService.showSuccess, t('settings_request_account_deletion_success'));
  yield* delay(Metrics.NAVIGATION_TRANSITION_DURATION);
  yield* put(logOut('Profile', 'User requested account deletion'));
}

const DELETION_LOADING = getFlag('LOADING_REQUEST_ACCOUNT_DELETION');

/**
 * watchLatest lets a newer action cancel the running saga, as when a second picture is picked.
 * onlineOrTell stands outside withLoading, so offline no flag is raised and nothing is sent. The
 * password passes no error flag to withLoading, because UPDATE_PASSWORD_ERROR is set by hand and
 * must outlast an attempt.
 */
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
