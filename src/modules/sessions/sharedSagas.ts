import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { storeModule, storeModuleOffline, storeSessionsList } from '@/modules/courseModules/actions';
import { formatModule, formatNav } from '@/modules/courseModules/formatters';
import { moduleDownloadStateSelector } from '@/modules/courseModules/selectors';
import { DownloadState } from '@/modules/steps/constants';
import type { Neighbours } from '@/modules/steps/types';
import { showFailure, withDeviceFailureToast } from '@/modules/workflows/failures';
import { offerEvent } from '@/platform/calendar';
import type { CalendarEvent } from '@/platform/calendar/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { requestCalendarPermission } from '@/services/permissions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { storeSessions } from './actions';
import type { ModuleSessionsAnswer } from './answers';
import { askForSessions } from './askForSessions';
import { formatSessions } from './formatters';
import type { SessionsState } from './types';

export interface LoadedSessions {
  /** Ids of the module's sessions, in their order. */
  list: number[];
  items: SessionsState['items'];
  nav: Neighbours;
}

/** Loads the sessions of a classroom module and stores them. */
export function* fetchSessions(moduleId: number): SagaGenerator<LoadedSessions> {
  const path = `/sessions/getAllSessionsForTrainingView/${moduleId}`;
  const answer = yield* askForSessions<ModuleSessionsAnswer>(path);
  const { list, items } = formatSessions(answer.sessions, answer.trainers, answer.documents);
  yield* put(storeSessions(items));
  if (!answer.nav) throw new Error('The platform does not tell what stands next to the module');
  const nav = formatNav(answer.nav);
  yield* put(storeModule(formatModule(answer.module)));
  yield* put(storeSessionsList(moduleId, list, nav));
  return { list, items, nav };
}

/** Keeps a classroom module on the device, and gives whether it is there. Never throws. */
export function* downloadSessions(moduleId: number, silent = false): SagaGenerator<boolean> {
  AnalyticsService.logEvent(EventName.SessionDownloaded, { moduleId });
  const former = yield* select(moduleDownloadStateSelector, moduleId);
  // A copy from before stays: nothing of it was touched.
  let state = former === DownloadState.Terminated ? former : undefined;
  yield* put(storeModuleOffline(moduleId, DownloadState.InProgress));
  try {
    yield* call(fetchSessions, moduleId);
    state = DownloadState.Terminated;
    return true;
  } catch (error) {
    reportFailure(`Module ${moduleId} could not be downloaded:`, error);
    if (!silent) showFailure();
    return false;
  } finally {
    // Also when it was cancelled. After the end of its session the mark is gone already.
    const isMarked = (yield* select(moduleDownloadStateSelector, moduleId)) === DownloadState.InProgress;
    if (isMarked) yield* put(storeModuleOffline(moduleId, state));
  }
}

/** Hands a session to the learner's own calendar. */
export function* createEventInCalendar(event: CalendarEvent): SagaGenerator<void> {
  if (!(yield* call(requestCalendarPermission))) ToastsService.showError(t('permissions.calendar'));
  else if (yield* call(offerEvent, event)) ToastsService.showSuccess(t('event_added'));
}

/** Nothing for a session that is not known. Never throws. */
export const addToCalendar = withDeviceFailureToast(
  'An event could not be added to the calendar:',
  function* add(event: CalendarEvent | undefined) {
    if (event) yield* call(createEventInCalendar, event);
  },
);
