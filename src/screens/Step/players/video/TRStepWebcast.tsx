/*
 * Chooses the player for a step by its content: `video` as media type goes to the film player.
 * Everything else, also content that is absent, goes to the sound player.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { webcastStepGenerator } from '@/modules/steps/selectors/films';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepAudioStep } from '../sound/TRStepAudioStep';
import { TRStepVideoStep } from './TRStepVideoStep';
import { useReports } from './useReports';

/** A recorded talk: a film, or its sound alone. */
export function TRStepWebcast(props: StepPlayerProps) {
  // React calls the generator once, so the selector stays the same through later renders.
  const [contentSelector] = useState(webcastStepGenerator);
  const content = useSelector((state: RootState) => contentSelector(state, { stepId: props.stepId }));
  const { validateStep, sendStepData } = useReports(props);
  // The time spent does not count here.
  const reports = { validateStep: () => validateStep(), sendStepData };
  // The reports stand after the props and so win over them.
  if (content?.mediaType === 'video') return <TRStepVideoStep {...props} {...reports} content={content} />;
  return <TRStepAudioStep {...reports} content={content} />;
}
