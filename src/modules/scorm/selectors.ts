import { createSelector } from '@reduxjs/toolkit';
import { i18n, t } from '@/i18n/i18n';
import { companyIdSelector } from '@/modules/companyinfos/selectors';
import { createFlagSelector } from '@/modules/flags/selectors';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import type { OutboxRecord } from '@/modules/outbox/types';
import {
  userIdSelector,
  usernameSelector,
  userOriginalFirstNameSelector,
  userOriginalLastNameSelector,
} from '@/modules/profile/selectors';
import { StepType } from '@/modules/steps/constants';
import { stepContentSelector, stepSelector } from '@/modules/steps/selectors/record';
import type { RootState } from '@/store/current';
import { TextFormatter } from '@/utils/TextFormatter';
import { sendOfflineInfoToServer } from './actions';
import { FLAGS } from './constants';
import { formatSyncRecord } from './formatters';
import type { LaunchRecord, RecordedProgress, ScormItem } from './types';

interface OfStep {
  stepId?: number | string;
}

/** Whether the learner is just leaving a package. It stays true until the next one gets ready. */
export const isSavingOfflineSelector = createFlagSelector(FLAGS.SCORM_OFFLINE_PROGRESS_LOADING);

export const serverUrlSelector = ({ scorm }: RootState) => scorm.serverUrl;

export const scormItemByPropsSelector = ({ scorm }: RootState, { stepId }: OfStep): ScormItem | undefined =>
  stepId === undefined ? undefined : scorm.items[stepId];

export const scormDataSelector = createSelector(scormItemByPropsSelector, (item) => ({
  userstepstateId: item?.userstepstateId || 0,
  initialData: { ...item?.data, ...item?.offlineData },
}));

export const scormUserstepstateIdSelector = (state: RootState, stepId: number) =>
  scormItemByPropsSelector(state, { stepId })?.userstepstateId;

/** The step on the device to which the platform's state belongs. */
export function stepOfStateSelector({ scorm }: RootState, userstepstateId: unknown): number | undefined {
  const ids = Object.keys(scorm.items);
  const stepId = ids.find((id) => String(scorm.items[id]?.userstepstateId) === String(userstepstateId));
  return stepId === undefined ? undefined : Number(stepId);
}

/** Whether progress waits for the platform. */
export const isQueuedSelector = (state: RootState, view: OfStep): boolean =>
  Boolean(scormItemByPropsSelector(state, view)?.isQueued);

/** Whether anything was recorded on the device that the platform does not have. */
export function hasOfflineProgressSelector(state: RootState, stepId: number | string): boolean {
  const item = scormItemByPropsSelector(state, { stepId });
  return item !== undefined && (Object.keys(item.offlineData).length > 0 || item.offlineUIs.length > 0);
}

/** The packages on the device. */
export const stepsWithCopySelector = ({ scorm }: RootState): number[] => Object.keys(scorm.items).map(Number);

export const stepsWithProgressSelector = (state: RootState): number[] =>
  stepsWithCopySelector(state).filter((stepId) => hasOfflineProgressSelector(state, stepId));

const holdsProgress = (record: OutboxRecord): record is OutboxRecord<RecordedProgress> =>
  record.type === sendOfflineInfoToServer.type && record.status !== 'refused';

/** What is on its way to the platform, in order. */
export const waitingProgressSelector = (state: RootState, stepId: number) =>
  ownRecordsSelector(state)
    .filter(holdsProgress)
    .filter(({ content }) => content.stepId === stepId);

const packageSelector = (state: RootState, { stepId }: OfStep) => {
  const content = stepContentSelector(state, Number(stepId));
  return content?.stepType === StepType.Scorm ? content : undefined;
};

const { escapeHtml } = TextFormatter;

export const scormLaunchDataSelector = createSelector(
  scormDataSelector,
  packageSelector,
  userOriginalFirstNameSelector,
  userOriginalLastNameSelector,
  usernameSelector,
  userIdSelector,
  companyIdSelector,
  (state: RootState, { stepId }: OfStep) => stepSelector(state, Number(stepId))?.title,
  ({ userstepstateId, initialData }, content, firstName, lastName, login, userId, companyId, title): LaunchRecord => ({
    username: `${escapeHtml(firstName)} ${escapeHtml(lastName)}`,
    login: escapeHtml(login),
    userid: Number.parseInt(String(userId), 10),
    itemdatafromlms: content?.datafromlms,
    itemmasteryscore: content?.masteryscore,
    itemmaxtime: content?.maxtime,
    itemtimelimitaction: content?.timelimitaction,
    completionthreshold: content?.completionthreshold,
    idtraining: content?.idtraining,
    userstepstateId,
    initialData,
    companyId,
    OS: 'android',
    launchUrl: `/${content?.idstep}/${content?.href}`,
    texts: { language: i18n.locale, title: title ?? '', close: t('close') },
  }),
);

const NOTHING = { userstepstateId: 0, data: {}, offlineData: {}, offlineUIs: [] };

export const offlineInfoSelector = createSelector(scormItemByPropsSelector, (item) =>
  formatSyncRecord(item ?? NOTHING),
);
