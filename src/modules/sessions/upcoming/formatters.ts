import { device } from '@/platform/device';
import { toItemList } from '@/utils/itemLists';
import { toWholeNumber } from '@/utils/numbers';
import { getModerators, trimText } from '../formatters';
import type { UpcomingSessionAnswer } from './answers';
import type { UpcomingSessionRecord } from './types';

const formatUpcomingSession = (session: UpcomingSessionAnswer): UpcomingSessionRecord => ({
  sessionId: session.sessionId,
  moduleTitle: session.moduleTitle,
  trainingTitle: session.trainingTitle,
  sessionState: session.sessionState,
  sessionLocation: trimText(session.sessionLocation),
  sessionRoom: trimText(session.sessionRoom),
  sessionStartDate: session.sessionStartDate,
  sessionEndDate: session.sessionEndDate,
  sessionStartDateUtc: session.sessionStartDateUtc,
  sessionEndDateUtc: session.sessionEndDateUtc,
  sessionDescription: session.sessionDescription,
  sessionLanguage: session.sessionLanguage,
  sessionSeats: session.sessionSeats,
  sessionDuration: session.sessionDuration,
  nbSessionsubscription: session.nbSessionsubscription,
  timeState: session.timeState,
  moderators: getModerators(session.moderators, session.trainers),
  sessionMeetingType: session.sessionMeetingType || null,
  sessionMeetingUrl: session.sessionMeetingUrl || '',
  imageUri: device.isTablet() ? session.trainingImgTablet : session.trainingImgMobile,
  canUnregister: session.canUnregister,
});

/** An answer that is no list stands for no sessions. */
export const formatUpcomingSessions = (answer: UpcomingSessionAnswer[] | null | undefined) =>
  toItemList(
    Array.isArray(answer)
      ? answer.map((session) => [toWholeNumber(session.sessionId), formatUpcomingSession(session)])
      : [],
  );
