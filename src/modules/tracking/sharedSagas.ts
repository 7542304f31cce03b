import { select } from 'typed-redux-saga';
import { StepType } from '@/modules/steps/constants';
import { videoStepGenerator } from '@/modules/steps/selectors/films';
import { isVideoOnlyValidatedWhenCompletedSelector } from '@/modules/steps/selectors/settings';
import type { StepType as Kind } from '@/modules/steps/types';

const videoSelector = videoStepGenerator();

/** Whether the step is a film that counts as done only at its end. Films of other sites do not tell when that is. */
export function* videoIsValidatedOnFinish(stepId: number, stepType: Kind) {
  if (!(yield* select(isVideoOnlyValidatedWhenCompletedSelector))) return false;
  if (stepType !== StepType.Video) return stepType === StepType.ScreencastOmatic || stepType === StepType.Webcast;
  return (yield* select(videoSelector, { stepId }))?.type === 'regular';
}
