/*
 * Feeds the platform's player from the store: the step's content and the saving flag go down as
 * props, and what the player reports comes back as dispatched actions.
 */
import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { createFlagSelector } from '@/modules/flags/selectors';
import { saveOnlineProgress, sendOnlineData, sendOnlineUI, setupOnlineScorm } from '@/modules/scorm/actions';
import { FLAGS } from '@/modules/scorm/constants';
import { scormStepGenerator } from '@/modules/steps/selectors/contents';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { OnlineScormStep } from './OnlineScormStep';

const isSavingSelector = createFlagSelector(FLAGS.SCORM_ONLINE_PROGRESS_LOADING);

export function OnlineScormStepContainer(props: StepPlayerProps) {
  const { trainingId, stepId } = props;
  const dispatch = useDispatch();
  // Keeps one selector for each mounted container, instead of a new one in each render.
  const [contentSelector] = useState(scormStepGenerator);
  // The selector gets the whole props, not just the step's id.
  const content = useSelector((state: RootState) => contentSelector(state, props));
  const isSaving = useSelector(isSavingSelector);
  // The two senders pass their arguments on unchanged, since the player takes their types from the
  // actions themselves. A changed action signature therefore reaches the player's calls.
  return (
    <OnlineScormStep
      {...props}
      content={content}
      isSaving={isSaving}
      setupScorm={() => void dispatch(setupOnlineScorm())}
      saveProgress={(navigate) => void dispatch(saveOnlineProgress(navigate, trainingId, stepId))}
      sendOnlineUI={(...state) => void dispatch(sendOnlineUI(...state))}
      sendOnlineData={(...message) => void dispatch(sendOnlineData(...message))}
    />
  );
}
