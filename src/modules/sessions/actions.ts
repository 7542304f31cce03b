import { createAction } from '@reduxjs/toolkit';
import type { ModuleRecord } from '@/modules/courseModules/types';
import type { TrainingRecord } from '@/modules/trainings/types';
import type { NavigationParams } from '@/utils/navigation/routeParams';
import { toWholeNumber } from '@/utils/numbers';
import type { SessionsState } from './types';

/** What a record lacks stays as it was stored before. */
export const storeSessions = createAction('@tarvion/sessions/store-sessions', (items: SessionsState['items']) => ({
  payload: { items },
}));

/** Books a place in a session. */
export const subscribeSession = createAction(
  '@tarvion/sessions/subscribe-session',
  (sessionId: number | string, moduleId: number, trainingId: number) => ({
    payload: { sessionId, moduleId, trainingId },
  }),
);

/** Gives the place back. */
export const unsubscribeSession = createAction(
  '@tarvion/sessions/unsubscribe-session',
  (sessionId: number | string, moduleId?: number, trainingId?: number) => ({
    payload: { sessionId, moduleId, trainingId },
  }),
);

/** Asks for the sessions of the module that a page shows. */
export const fetchSessions = createAction(
  '@tarvion/sessions/fetch-sessions',
  (moduleId: number, navigationParams: NavigationParams, shouldLoadNextStep: boolean) => ({
    payload: { moduleId, navigationParams, shouldLoadNextStep },
  }),
);

export const refreshSessions = createAction(
  '@tarvion/sessions/refresh-sessions',
  (moduleId: number, navigationParams: NavigationParams) => ({ payload: { moduleId, navigationParams } }),
);

export const addSessionToCalendar = createAction(
  '@tarvion/sessions/add-session-to-calendar',
  (moduleId: number, sessionId: number | string) => ({ payload: { sessionId, moduleId } }),
);

/** Keeps a classroom module for offline use. */
export const downloadSessions = createAction('@tarvion/sessions/download-sessions', (moduleId: number) => ({
  payload: { moduleId },
}));

/** Fetches the sessions of a module that is probably opened next, without a sign. */
export const tryCacheModuleSessions = createAction(
  '@tarvion/sessions/try-cache-module-sessions',
  (moduleId: number) => ({
    payload: { moduleId },
  }),
);

/** Another tab has brought a classroom module onto the device, and tells what it knows of it and its course. */
export const takeOverModule = createAction(
  '@tarvion/sessions/take-over-module',
  (module: ModuleRecord & { id: number }, training?: TrainingRecord) => ({ payload: { module, training } }),
);

// A link gives the id as a text.
const ofSession = (sessionId: number | string) => ({ payload: { sessionId: toWholeNumber(sessionId) } });

/** The platform has given the learner a place in a session. */
export const storeSubscribeSession = createAction('@tarvion/sessions/store-subscribe-session', ofSession);

/** The platform has taken the learner off a session. */
export const storeUnsubscribeSession = createAction('@tarvion/sessions/store-unsubscribe-session', ofSession);
