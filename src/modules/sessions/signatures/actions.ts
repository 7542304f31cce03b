import { createAction } from '@reduxjs/toolkit';
import type { NavigationParams, ParentScreen } from '@/utils/navigation/routeParams';
import type { Attendance, PendingSignature } from './types';

/** Opens the attendance sheet of a session in place of the page that asks, when there is something to sign. */
export const checkPendingSignature = createAction(
  'CHECK_PENDING_SIGNATURE',
  (sessionId: number, navigationParams: NavigationParams) => ({ payload: { sessionId, navigationParams } }),
);

/** The same for whoever comes from a mail. What the link lacks is absent. */
export const checkPendingSignatureByToken = createAction(
  'CHECK_PENDING_SIGNATURE_BY_TOKEN',
  (sessionId?: number, signatureToken?: string, data?: string) => ({ payload: { sessionId, signatureToken, data } }),
);

/** Sends what the learner has drawn, as the pad gives it. All else comes from the sheet. */
export const saveSignature = createAction(
  'SAVE_SIGNATURE',
  (
    signatureBase64: string,
    salt: string,
    sessionId: number,
    sessionSubscriptionId: PendingSignature['sessionSubscriptionId'],
    period: PendingSignature['period'],
    parentScreen: ParentScreen,
  ) => ({ payload: { signatureBase64, salt, sessionId, sessionSubscriptionId, period, parentScreen } }),
);

/** The learner was there. Unlike the signature this can wait for a network. */
export const confirmAttendance = createAction('CONFIRM_ATTENDANCE', (attendance: Attendance) => ({
  payload: attendance,
}));
