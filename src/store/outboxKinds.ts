import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { seenThing } from '@/modules/actionHistory/outboxKinds';
import type { OutboxKinds } from '@/modules/outbox/types';
import { sendOfflineInfoToServer } from '@/modules/scorm/actions';
import { offlineProgress } from '@/modules/scorm/outboxKinds';
import { confirmAttendance } from '@/modules/sessions/signatures/actions';
import { givenAttendance } from '@/modules/sessions/signatures/outboxKinds';
import { validateQuestions } from '@/modules/steps/actions';
import { answeredQuestions } from '@/modules/steps/outboxKinds';
import {
  sendStepData,
  sendUserstepstate,
  updateSessionTime,
  updateUserstepstate,
} from '@/modules/steps/trackingActions';
import { finishedStep, offlineTime, openedStep, stepActivity } from '@/modules/tracking/outboxKinds';

/** The work that must reach the platform, by the type of its action: a feature adds its line here. */
export const outboxKinds: OutboxKinds = {
  [sendUserstepstate.type]: openedStep,
  [updateUserstepstate.type]: finishedStep,
  [sendStepData.type]: stepActivity,
  [updateSessionTime.type]: offlineTime,
  [validateQuestions.type]: answeredQuestions,
  [sendOfflineInfoToServer.type]: offlineProgress,
  [confirmAttendance.type]: givenAttendance,
  [updateActionsHistory.type]: seenThing,
};
