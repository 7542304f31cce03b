/*
 * Gathers what the step screen needs from the store into one flat object. `useStepInputs` builds
 * the selector once per mounted screen, and `inputsGenerator` creates its partial selectors
 * outside the function that runs on store changes, so they are not made anew each time. That
 * function returns a fresh object on every run, and the shallow comparison in the hook keeps equal
 * fields from causing a render.
 */
import { useState } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import { createFlagSelector as createPersistedFlagSelector } from '@/modules/flags/persisted/selectors';
import { createFlagSelector } from '@/modules/flags/selectors';
import { downloadedNeighboursGenerator } from '@/modules/nextElement/selectors';
import { canCommentSelector } from '@/modules/stepcomments/selectors';
import { FLAGS, getSendFilesLoadingFlag, getStepFlag, StepStatus, StepType } from '@/modules/steps/constants';
import { getStepKind } from '@/modules/steps/readers';
import { documentStepGenerator, scormStepGenerator } from '@/modules/steps/selectors/contents';
import {
  elapsedTimeStepGenerator,
  isLastStepGenerator,
  isStepAccessibleGenerator,
  nextStepEnabledGenerator,
  prevStepEnabledGenerator,
  stepModuleDelayDateGenerator,
  timerToSpendGenerator,
} from '@/modules/steps/selectors/progress';
import { stepContentGenerator, stepSelector } from '@/modules/steps/selectors/record';
import { isForwardingVideosRestrictedSelector } from '@/modules/steps/selectors/settings';
import { isSequentialSelector } from '@/modules/trainings/selectors';
import type { RootState } from '@/store/current';
import type { StepParams } from './types';

/**
 * The type allows undefined because `includes` is asked about a kind that may be unknown.
 */
const WITHOUT_COMMENTS: (string | undefined)[] = [StepType.H5p, StepType.LtiProvider];

/** Where Previous and Next lead: among all elements of the course, or among those on the device. */
function neighboursGenerator(params: StepParams) {
  const hasPreviousStep = prevStepEnabledGenerator();
  const hasNextStep = nextStepEnabledGenerator();
  const isLast = isLastStepGenerator();
  const downloadedSelector = downloadedNeighboursGenerator({
    ...params,
    currentElemType: 'step',
    elemId: params.stepId,
  });

  return (state: RootState) => {
    const isLastStep = isLast(state, params);
    const downloaded = downloadedSelector(state);
    // Without an answer from the downloads, the order of the course decides.
    if (!downloaded) {
      return {
        hasPrevious: Boolean(hasPreviousStep(state, params)),
        hasNext: hasNextStep(state, params),
        isLastStep,
        isLastDownloaded: false,
      };
    }
    const { previous, next } = downloaded;
    // Next stays enabled even when nothing follows on the device, and `isLastDownloaded` tells
    // that case apart. At the last downloaded step in the middle of a course, `hasNext`,
    // `isLastStep` and `isLastDownloaded` are all true.
    return { hasPrevious: Boolean(previous), hasNext: true, isLastStep: isLastStep || !next, isLastDownloaded: !next };
  };
}

/** All that the screen reads of the store. */
function inputsGenerator(params: StepParams) {
  const { stepId, trainingId } = params;
  const contentSelector = stepContentGenerator();
  const timeToSpendSelector = timerToSpendGenerator();
  const elapsedTimeSelector = elapsedTimeStepGenerator();
  const isAccessibleSelector = isStepAccessibleGenerator();
  const delayDateSelector = stepModuleDelayDateGenerator();
  const scormSelector = scormStepGenerator();
  const documentSelector = documentStepGenerator();
  const neighboursSelector = neighboursGenerator(params);
  // An absent flag: the first fetch has not begun.
  const isLoadingSelector = createFlagSelector<boolean>(getStepFlag(stepId, 'LOADING'), true);
  const isErrorSelector = createFlagSelector(getStepFlag(stepId, 'ERROR'));
  const isInvalidTypeSelector = createFlagSelector(getStepFlag(stepId, 'INVALID_TYPE'));
  const isUnavailableSelector = createFlagSelector(getStepFlag(stepId, 'UNAVAILABLE'));
  const isTrackingSelector = createFlagSelector(getStepFlag(stepId, 'TRACKING'));
  const isSendLoadingSelector = createFlagSelector(getSendFilesLoadingFlag(stepId));
  const isFilesUploadLoadingSelector = createFlagSelector(FLAGS.FILES_UPLOAD_LOADING);
  const hiddenMessagesSelector = createPersistedFlagSelector<Record<string, boolean> | undefined>(
    ALLOWED_FLAGS.TRAINING_HIDE_SEQUENTIAL_BOARD_SYSTEM_MESSAGE,
  );

  return (state: RootState) => {
    // The step can be absent: its status is then undefined, and it counts neither as done nor as
    // downloading.
    const step = stepSelector(state, stepId);
    const content = contentSelector(state, params);
    // The kind from the route wins over the one read from the stored step.
    const type = params.stepType ?? getStepKind(step);
    // The duration is in minutes and the elapsed time in seconds: 10 minutes with 150 seconds
    // spent leave 600 - 150 = 450. The result can fall to zero or below, so readers must test for
    // more than 0.
    const { hasTimeToSpend, minSpendingDuration } = timeToSpendSelector(state, params);
    // Checking the content's own kind narrows its type before `url` is read. Kinds other than
    // Scorm use this as the external address, so it is undefined for all of them but an iframe.
    const iframeUrl = content?.stepType === StepType.Iframe ? content.url : undefined;
    // Holds a mark per course. With no map, or no mark for this course, the message may show.
    const hiddenMessages = hiddenMessagesSelector(state);
    return {
      type,
      content,
      status: step?.status,
      isDone: step?.status === StepStatus.Success,
      /** What was read before shows while it is fetched anew. */
      isLoading: !content && isLoadingSelector(state),
      isError: isErrorSelector(state),
      isInvalidType: isInvalidTypeSelector(state),
      isUnavailable: isUnavailableSelector(state),
      isTracking: isTrackingSelector(state),
      isSendLoading: isSendLoadingSelector(state),
      isFilesUploadLoading: isFilesUploadLoadingSelector(state),
      /** Without a network the document is a film. */
      isFilmDocument: documentSelector(state, params)?.box?.type === 'video',
      isDocumentDownloading: step?.isDocumentDownloading ?? false,
      isSequential: isSequentialSelector(state, params),
      isAccessible: isAccessibleSelector(state, params),
      delayDate: delayDateSelector(state, params),
      canComment: canCommentSelector(state) && !WITHOUT_COMMENTS.includes(type),
      hasTimeToSpend,
      /** That the learner still has to spend. */
      secondsToSpend: minSpendingDuration * 60 - elapsedTimeSelector(state, params),
      isForwardingVideosRestricted: isForwardingVideosRestrictedSelector(state),
      showsTimeMessage: !hiddenMessages?.[trainingId],
      externalAccessUrl: type === StepType.Scorm ? scormSelector(state, params)?.url : iframeUrl,
      ...neighboursSelector(state),
    };
  };
}

/**
 * Derived from the selector, so a field added there reaches `stepRules` without a second
 * declaration.
 */
export type StepInputs = ReturnType<ReturnType<typeof inputsGenerator>>;

export function useStepInputs(params: StepParams): StepInputs {
  // Only the parameters of the first render count, so another step needs a new mount.
  const [inputsSelector] = useState(() => inputsGenerator(params));
  // Fields are compared by identity: one that held a newly built object or array on each run would
  // render the screen at every store change.
  return useSelector(inputsSelector, shallowEqual);
}
