import { device } from '@/platform/device';
import { toItemList } from '@/utils/itemLists';
import { toWholeNumber } from '@/utils/numbers';
import { formatCommonFields } from '../formatters';
import type { UpcomingSessionAnswer } from './answers';
import type { UpcomingSessionRecord } from './types';

const formatUpcomingSession = (session: UpcomingSessionAnswer): UpcomingSessionRecord => ({
  ...formatCommonFields(session, session.trainers),
  moduleTitle: session.moduleTitle,
  trainingTitle: session.trainingTitle,
  sessionStartDate: session.sessionStartDate,
  imageUri: device.isTablet() ? session.trainingImgTablet : session.trainingImgMobile,
});

/** An answer that is no list stands for no sessions. */
export const formatUpcomingSessions = (answer: UpcomingSessionAnswer[] | null | undefined) =>
  toItemList(
    Array.isArray(answer)
      ? answer.map((session) => [toWholeNumber(session.sessionId), formatUpcomingSession(session)])
      : [],
  );
