/*
 * Feeds the device player from the store: selectors give the server's address and the flags, and
 * each callback dispatches an action, with the step's id wherever the action takes one.
 */
import { useDispatch, useSelector } from 'react-redux';
import { createFlagSelector } from '@/modules/flags/selectors';
import {
  saveOfflineProgress,
  setupServer,
  stopServer,
  storeOfflineData,
  storeOfflineUI,
} from '@/modules/scorm/actions';
import { FLAGS } from '@/modules/scorm/constants';
import { isSavingOfflineSelector, serverUrlSelector } from '@/modules/scorm/selectors';
import type { StepPlayerProps } from '../../types';
import { OfflineScormStep } from './OfflineScormStep';

/**
 * Made once for the module, so `useSelector` gets the same function in each render.
 */
const isLoadingSelector = createFlagSelector(FLAGS.SCORM_SERVER_LOADING, true);
const isErrorSelector = createFlagSelector(FLAGS.SCORM_SERVER_ERROR);

export function OfflineScormStepContainer(props: StepPlayerProps) {
  const { trainingId, stepId } = props;
  const dispatch = useDispatch();
  // The callbacks are new in each render, so the player must not rely on their identity.
  // `saveProgress` does not navigate itself: it hands `navigate` to the action.
  return (
    <OfflineScormStep
      {...props}
      serverUrl={useSelector(serverUrlSelector)}
      isLoading={useSelector(isLoadingSelector)}
      isError={useSelector(isErrorSelector)}
      isSaving={useSelector(isSavingOfflineSelector)}
      setupServer={() => void dispatch(setupServer(stepId))}
      stopServer={() => void dispatch(stopServer())}
      storeOfflineData={(data) => void dispatch(storeOfflineData(stepId, data))}
      storeOfflineUI={(state) => void dispatch(storeOfflineUI(stepId, state))}
      saveProgress={(navigate) => void dispatch(saveOfflineProgress(navigate, trainingId, stepId))}
    />
  );
}
