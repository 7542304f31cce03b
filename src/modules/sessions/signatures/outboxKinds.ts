import { call, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { Refused } from '@/modules/outbox/failures';
import type { OutboxKind } from '@/modules/outbox/types';
import { userIdSelector } from '@/modules/profile/selectors';
import { updateTrainingOnce } from '@/modules/trainings/sharedSagas';
import { toFormData } from '@/utils/formData';
import { isAutomaticAttendanceSelector } from '../selectors';
import type { confirmAttendance } from './actions';
import { encodeOnce, isStillPending } from './formatters';
import { getPendingSignature } from './sharedSagas';
import type { Attendance } from './types';

function* isSheetFull({ salt, sessionId, sessionSubscriptionId, period }: Attendance, userId: number | null) {
  const query = [
    `salt=${encodeOnce(salt)}`,
    `iduser=${userId}`,
    `idsession=${sessionId}`,
    `idsessionsubscription=${sessionSubscriptionId}`,
    `period=${period}`,
  ].join('&');
  return Boolean(yield* getFromMiddleware(`/sessionsignatures/isFull?${query}`));
}

/** Where the company wants it, whoever has signed was there. */
export const givenAttendance: OutboxKind<ReturnType<typeof confirmAttendance>, Attendance> = {
  join: (_, own) => own,
  *copy({ payload }) {
    if (!(yield* select(isAutomaticAttendanceSelector))) return undefined;
    const { sessionSubscriptionId, sessionDate, period } = payload;
    return { line: `attendance/${sessionSubscriptionId}/${sessionDate}/${period}`, content: payload };
  },
  *send({ content }) {
    const { sessionId, sessionSubscriptionId, isUncertain } = content;
    if (isUncertain && isStillPending(yield* call(getPendingSignature, sessionId), content)) {
      throw new Refused('The signature has not arrived');
    }
    const userId = yield* select(userIdSelector);
    const isFull = yield* call(isSheetFull, content, userId);
    const form = toFormData({
      noAuthRequest: true,
      ...(isFull ? { user: userId, idss: sessionSubscriptionId, action: 'yes' } : {}),
    });
    yield* sendToMiddleware('POST', `/trainings/Training/trainingSessionAttended/${sessionId}`, form);
  },
  *settle({ content: { trainingId } }, outcome) {
    if (trainingId && outcome === 'accepted') yield* call(updateTrainingOnce, trainingId);
  },
};
