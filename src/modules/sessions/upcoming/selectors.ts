import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { timeZoneSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { toWholeNumber } from '@/utils/numbers';
import { formatCalendarEvent, formatDetails } from '../formatters';
import type { UpcomingSessionCard, UpcomingSessionRecord, UpcomingSessionView } from './types';

/** The inputs of a view that belongs to a session, or what a workflow passes in their place. */
interface SessionOwner {
  route?: { params?: { sessionId?: number | string } };
  sessionId?: number | string;
}

const upcomingSessionsSelector = (state: RootState) => state.upcomingsessions;

/** In milliseconds. Null until sessions were stored. */
export const lastFetchDateSelector = (state: RootState): number | null => upcomingSessionsSelector(state).lastFetchDate;

/** The view's own session comes before the route's. */
export function upcomingSessionByPropsSelector(
  state: RootState,
  view: SessionOwner,
): UpcomingSessionRecord | undefined {
  const sessionId = view.sessionId ?? NavigationService.getParam(view, 'sessionId');
  return sessionId === undefined ? undefined : upcomingSessionsSelector(state).items[toWholeNumber(sessionId)];
}

/** Nobody else has one. */
const toRegistered = (session: UpcomingSessionRecord) => ({ ...session, sessionRegistered: true });

/** An answer that tells nothing new draws no card again, but another language does. */
const toCard = weakMapMemoize(
  (session: UpcomingSessionRecord, _locale: string): UpcomingSessionCard => ({
    id: session.sessionId,
    moduleTitle: session.moduleTitle,
    trainingTitle: session.trainingTitle,
    sessionStartDate: session.sessionStartDate,
    sessionEndDate: session.sessionEndDate,
    sessionLocation: session.sessionLocation,
    sessionPlace: session.sessionLocation || session.sessionRoom || undefined,
    sessionMeetingType: session.sessionMeetingType,
    sessionMeetingUrl: session.sessionMeetingUrl,
    image: session.imageUri,
  }),
);

/** All of them, or the first few. */
export const upcomingSessionsGenerator = (count?: number) =>
  createSelector(
    (state: RootState) => upcomingSessionsSelector(state).list,
    (state: RootState) => upcomingSessionsSelector(state).items,
    currentLocaleSelector,
    (list, items, locale) =>
      list.slice(0, count || undefined).flatMap((id) => {
        const session = items[id];
        return session ? [toCard(session, locale)] : [];
      }),
  );

export const upcomingSessionDetailGenerator = () =>
  createSelector(
    [upcomingSessionByPropsSelector, currentLocaleSelector],
    (session): UpcomingSessionView | undefined =>
      session && { ...formatDetails(toRegistered(session)), moduleTitle: session.moduleTitle },
  );

export const upcomingSessionEventGenerator = () =>
  createSelector(
    [upcomingSessionByPropsSelector, timeZoneSelector],
    (session, timeZone) => session && formatCalendarEvent(session, session.moduleTitle, timeZone),
  );
