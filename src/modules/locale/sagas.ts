import { call, delay, put, race } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { removeDownloadedSteps } from '@/modules/steps/sharedDownloadSagas';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchLatest } from '@/modules/workflows/watchers';
import { commonCode } from '@/platform/commonCode';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { restartInLocale, storeLocale, updateLocale } from './actions';
import { FLAGS } from './constants';
import { applyLanguage, fetchTexts, restartApp } from './sharedSagas';

/** Milliseconds that the screen has to show that it has worked. */
const REST = 1000;

/** Milliseconds that the question for a newer version may take. */
const PATIENCE = 3000;

function* isReplaced() {
  const { answer } = yield* race({ answer: call(commonCode.isReplaced), end: delay(PATIENCE) });
  return answer === true;
}

const saveLocale = withLoading({ loading: FLAGS.UPDATE_LANGUAGE_LOADING }, function* (locale: string) {
  // Before anybody hears of it: without them the app would start anew in English. A newer version brings its own.
  if (!(yield* call(fetchTexts, locale)) && !(yield* isReplaced())) {
    throw new Error('There are no texts in the language');
  }
  const form = `language=${encodeURIComponent(locale)}`;
  if (!(yield* askIfLost(() => sendToMiddleware('PUT', '/mobiles/updateCurrentUserLocale', form)))) {
    throw new Error('The platform has not taken the language');
  }
  // They speak the former language.
  if (!(yield* call(removeDownloadedSteps))) throw new Error('The downloads could not be removed');
  yield* put(storeLocale(locale));
  AnalyticsService.logEvent(EventName.LocaleUpdated, { locale });
  yield* delay(REST);
});

function* updateLocaleSaga({ payload: { locale } }: ReturnType<typeof updateLocale>) {
  try {
    yield* call(saveLocale, locale);
  } catch (error) {
    reportFailure('The language could not be changed:', error);
    showFailure(error);
    return;
  }
  yield* put(restartInLocale(locale));
}

function* restartInLocaleSaga({ payload: { locale } }: ReturnType<typeof restartInLocale>) {
  // Another tab still has the former one, and would save it.
  yield* put(storeLocale(locale));
  yield* call(applyLanguage);
  yield* call(restartApp);
}

export const localeSagas = [
  ...shareChanges('locale', restartInLocale.match),
  watchLatest(updateLocale, updateLocaleSaga),
  watchLatest(restartInLocale, restartInLocaleSaga),
];
