import { createSelector } from '@reduxjs/toolkit';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import type { ModuleView } from '@/modules/courseModules/readers';
import { moduleNameSelector, sessionsListSelector } from '@/modules/courseModules/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { timeZoneSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { toWholeNumber } from '@/utils/numbers';
import { formatCalendarEvent, formatDetails } from './formatters';
import type { SessionRecord, SessionsState, SessionView } from './types';

// What the company has switched on.

const pendingStateSetting = settingGenerator('organism', 'usependingstate');

/** Whether the learner sees what the organiser says of a session. */
export const usePendingStateSelector = (state: RootState): boolean => Boolean(pendingStateSetting(state));

const remoteSignatureSetting = settingGenerator('organism', 'activated_remote_signature');

/** Whether learners sign the attendance sheets in the app. */
export const isRemoteSignatureActivatedSelector = (state: RootState): boolean =>
  toWholeNumber(remoteSignatureSetting(state)) === 1;

const automaticAttendanceSetting = settingGenerator('organism', 'setautoattendance');

/** Whether a signature tells that the learner was there. */
export const isAutomaticAttendanceSelector = (state: RootState): boolean => Boolean(automaticAttendanceSetting(state));

// The sessions of classroom modules.

export const sessionsSelector = (state: RootState) => state.sessions;

const findSession = ({ items }: SessionsState, sessionId: number | string) => items[toWholeNumber(sessionId)];

export const sessionSelector = (state: RootState, sessionId: number | string): SessionRecord | undefined =>
  findSession(sessionsSelector(state), sessionId);

export function sessionSubSelector(sessions: SessionsState, sessionId: number | string): SessionView | undefined {
  const session = findSession(sessions, sessionId);
  if (!session) return undefined;
  const { trainingState, canRegister, sessionType, moduleDocuments } = session;
  return { ...formatDetails(session), trainingState, canRegister, sessionType, moduleDocuments };
}

const NONE: number[] = [];

/** The session that the learner goes to; as long as there is none, all to choose from. */
export const sessionsListGenerator = () =>
  createSelector(
    [
      sessionsSelector,
      (state: RootState, view: ModuleView) => sessionsListSelector(state, view),
      currentLocaleSelector,
    ],
    (sessions, list = NONE): SessionView[] => {
      const chosen = list.find((id) => findSession(sessions, id)?.sessionRegistered);
      const shown = chosen === undefined ? list : [chosen];
      return shown.flatMap((id) => sessionSubSelector(sessions, id) ?? []);
    },
  );

interface ModuleSession {
  moduleId: number;
  sessionId: number | string;
}

/** Nothing for a session that is not known. */
export const sessionEventGenerator = () =>
  createSelector(
    [
      (state: RootState, { sessionId }: ModuleSession) => sessionSelector(state, sessionId),
      (state: RootState, { moduleId }: ModuleSession) => moduleNameSelector(state, moduleId),
      timeZoneSelector,
    ],
    (session, title, timeZone) => session && formatCalendarEvent(session, title, timeZone),
  );
