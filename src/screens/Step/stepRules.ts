/*
 * Turns the step's inputs and the state of the network into yes-or-no decisions for the screen.
 * Nothing is stored or fetched here, so the same inputs give the same answers.
 */
import {
  MULTIPLE_SCREENS_STEPS,
  STEP_TYPE_SHOULD_HANDLE_MANUALLY_SESSION_TIME_TRACKING,
  StepType,
} from '@/modules/steps/constants';
import type { StepInputs } from './stepInputs';

const isOneOf = (kinds: readonly string[], type: string | undefined): boolean =>
  type !== undefined && kinds.includes(type);

const WITH_DESCRIPTION = [
  StepType.Document,
  StepType.Video,
  StepType.Iframe,
  StepType.Webcast,
  StepType.ScreencastOmatic,
  StepType.Scorm,
];

/** A film, whatever it is uploaded as. */
function isFilm({ type, content, isFilmDocument }: StepInputs, isConnected: boolean): boolean {
  // Until there is content, even a video step does not count as a film.
  if (!content) return false;
  if (type === StepType.Video || type === StepType.ScreencastOmatic) return true;
  if (content.stepType === StepType.Webcast) return content.mediaType === 'video';
  // The same document can change its answer when the network comes or goes.
  return isFilmDocument && !isConnected;
}

/** What follows from the step for its screen. */
export function deriveRules(inputs: StepInputs, isConnected: boolean) {
  const { type, content, isLoading, hasTimeToSpend, secondsToSpend, isAccessible, isDone } = inputs;
  const isVideoLike = isFilm(inputs, isConnected);
  /** The other kinds start and stop the time by themselves. */
  const isTimeAutomatic = !isOneOf(STEP_TYPE_SHOULD_HANDLE_MANUALLY_SESSION_TIME_TRACKING, type);
  // The time runs only while seconds are left: 450 lets it run, 0 or -30 does not.
  return {
    isVideoLike,
    isTimeAutomatic,
    isMinTimeRunning: !isLoading && hasTimeToSpend && secondsToSpend > 0 && isAccessible && !isDone,
    canBeHeldBack: isTimeAutomatic || isVideoLike,
    canBeFullscreen: !isOneOf(MULTIPLE_SCREENS_STEPS, type) && !isVideoLike,
    hasDescription: isOneOf(WITH_DESCRIPTION, type) && Boolean(content?.trainingStepDescription),
  };
}

/** Tells once in a course that its steps want some time. */
export function showsTimeMessage(inputs: StepInputs): boolean {
  const { content, hasTimeToSpend, secondsToSpend, isSequential, isAccessible } = inputs;
  // An exam that already has its correction asks for no more time, so the message stays away.
  const isCorrectedExam = content?.stepType === StepType.Exam && Boolean(content.correction);
  return (
    inputs.showsTimeMessage && hasTimeToSpend && secondsToSpend > 0 && isSequential && isAccessible && !isCorrectedExam
  );
}
