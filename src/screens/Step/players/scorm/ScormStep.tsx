import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useIsConnected } from '@/modules/connection/selectors';
import { deliverOfflineProgress, saveOfflineProgress } from '@/modules/scorm/actions';
import { isSavingOfflineSelector, scormItemByPropsSelector } from '@/modules/scorm/selectors';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { OfflineScormStepContainer } from './OfflineScormStepContainer';
import { OnlineScormStepContainer } from './OnlineScormStepContainer';

interface DeliveryProps extends Pick<StepPlayerProps, 'stepId' | 'setNavigationForwardAction'> {
  isConnected: boolean;
  onEnd: (hasArrived: boolean) => void;
}

/** The platform's player goes on from what the platform knows. */
function Delivery({ stepId, isConnected, setNavigationForwardAction, onEnd }: DeliveryProps) {
  const dispatch = useDispatch();
  const end = useEffectEvent(onEnd);
  // Nothing is played that would have to save first.
  const letGo = useEffectEvent(() => setNavigationForwardAction());

  // Mostly there is nothing to deliver, and then no loader to be seen.
  useLayoutEffect(() => {
    let isAwaited = true;
    letGo();
    const hear = (hasArrived: boolean) => {
      if (isAwaited) end(hasArrived);
    };
    if (isConnected) dispatch(deliverOfflineProgress(hear, stepId));
    else hear(false);
    return () => {
      isAwaited = false;
    };
  }, [dispatch, stepId, isConnected]);
  return <TRLoader />;
}

/** A package: in the platform's player, or from the device where there is no network. */
export function ScormStep(props: StepPlayerProps) {
  const { trainingId, stepId } = props;
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const isOnDevice = useSelector((state: RootState) => scormItemByPropsSelector(state, { stepId }) !== undefined);
  /** Open until the platform has what was recorded on the device. */
  const [source, setSource] = useState<'platform' | 'device' | undefined>(isConnected ? undefined : 'device');
  // Where nothing can take its place, the platform's player stays, and saves when the network returns.
  if (source === 'platform' && !isConnected && isOnDevice) setSource('device');

  const isSaving = useSelector(isSavingOfflineSelector);
  const goToPlatform = useEffectEvent(() => {
    // Whoever is just leaving gets away.
    if (source !== 'device' || isSaving) return;
    const ask = () => setSource(undefined);
    if (isOnDevice) dispatch(saveOfflineProgress(ask, trainingId, stepId));
    else ask();
  });
  useEffect(() => {
    if (isConnected) goToPlatform();
  }, [isConnected]);

  if (source === 'platform') return <OnlineScormStepContainer {...props} />;
  if (source === 'device') return <OfflineScormStepContainer {...props} />;
  const choose = (hasArrived: boolean) => setSource(isConnected && (hasArrived || !isOnDevice) ? 'platform' : 'device');
  return <Delivery {...props} isConnected={isConnected} onEnd={choose} />;
}
