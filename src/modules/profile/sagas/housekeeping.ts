import { call, put, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { fetchCompanyInfos } from '@/modules/companyinfos/sharedSagas';
import { removeFilesByScreen } from '@/modules/media/actions';
import { getDirectoryPath } from '@/modules/media/files';
import { clearNotificationCounter, storeUnreadNotificationGeneralCount } from '@/modules/notifications/actions';
import { notificationCountSelector } from '@/modules/notifications/selectors';
import { withDeviceFailureToast, withFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchLatest } from '@/modules/workflows/watchers';
import { badge } from '@/platform/badge';
import { files } from '@/platform/files';
import { clearKeptPictures } from '@/platform/pictures';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { refreshTerms, removeImageCache, updateDateOfLastSeenScreen, updateLastLoginDate } from '../actions';

/** Whose pictures and films are kept only to be there sooner. */
const SCREENS = ['home', 'catalog', 'profile', 'news', 'training', 'objectives'];

const removeImageCacheSaga = withDeviceFailureToast('Error while removing image cache', function* remove() {
  for (const screen of SCREENS) {
    yield* call(files.remove, getDirectoryPath('images', screen));
    yield* call(files.remove, getDirectoryPath('videos', screen));
    yield* put(removeFilesByScreen(screen));
  }
  yield* call(clearKeptPictures);
  yield* call(ToastsService.showSuccess, t('remove_img_cache_ok'));
});

const refreshTermsSaga = withFailureToast('Error in refreshTermsSaga', fetchCompanyInfos);

function* updateLastLoginDateSaga() {
  try {
    yield* sendToMiddleware('PUT', '/mobiles/updateLastLoginDate');
  } catch (error) {
    console.error('Error in updateLastLoginDateSaga', getErrorMessage(error));
  }
}

function* updateLastSeenNotificationScreenSaga() {
  const seen = yield* select(notificationCountSelector);
  yield* put(clearNotificationCounter());
  try {
    yield* sendToMiddleware('PUT', '/mobiles/updateLastDateNotificationSeen');
    yield* call(badge.setCount, 0);
  } catch (error) {
    reportFailure('Error in updateLastDateNotificationSeen', error);
    // Others may have come meanwhile.
    yield* put(storeUnreadNotificationGeneralCount(seen + (yield* select(notificationCountSelector))));
  }
}

export const housekeepingSagas = [
  watchLatest(removeImageCache, withLoading({ loading: 'REMOVE_IMAGE_CACHE_LOADING' }, removeImageCacheSaga)),
  watchLatest(refreshTerms, offlineSagaGenerator(withLoading({ loading: 'TERMS_REFRESHING' }, refreshTermsSaga))),
  watchLatest(updateLastLoginDate, offlineSagaGenerator(updateLastLoginDateSaga)),
  watchLatest(updateDateOfLastSeenScreen, offlineSagaGenerator(updateLastSeenNotificationScreenSaga)),
];
