import { useIsFocused } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { TourGuideContext, useTourEvent, useTourGuideController } from '@/components/overlays/TourGuide';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR } from '@/modules/actionHistory/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { createTourDueSelector } from '@/modules/profile/tourSelectors';

interface OnceTour {
  tourKey: string;
  /** Under which the platform counts that the learner has seen it. */
  target: string;
  /** Whether all that it explains is there. */
  isReady: boolean;
  /** Whether the page has drawn its last zone. A tour that began with the first would take it for the last. */
  isDrawn?: boolean;
  /** Also for those who came before there were tours. */
  isForAll?: boolean;
}

/** Milliseconds in which a page draws its zones. */
const PAUSE = 500;

/**
 * Shows a learner around a page, once, when nothing lies above it. `isActive` is for the zones of the tour: the page has
 * them from the moment in which its tour begins until something else takes its place.
 */
export function useOnceTour({ tourKey, target, isReady, isDrawn = true, isForAll = false }: OnceTour) {
  const dispatch = useDispatch();
  const isDue = useSelector(useMemo(() => createTourDueSelector(target, isForAll), [target, isForAll]));
  const isConnected = useIsConnected();
  const isInView = useIsFocused();
  const isCovered = useIsCovered();
  const { setTourKey } = useContext(TourGuideContext);
  const { start, abandon, getCurrentStep, canStart, eventEmitter } = useTourGuideController(tourKey);
  const [isActive, setActive] = useState(false);

  // A network that goes does not end what the learner is reading. Its end in another tab does.
  const isOffered = isReady && isInView && isDue && (isActive || isConnected);
  useEffect(() => {
    if (isOffered) setTourKey?.(tourKey);
    else abandon();
    setActive(isOffered);
  }, [isOffered, tourKey, setTourKey, abandon]);
  useEffect(() => {
    if (!isActive || !isDrawn || !canStart || isCovered || getCurrentStep()?.name !== undefined) return;
    let timer: ReturnType<typeof setTimeout>;
    // A page that nobody sees draws nothing meanwhile.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(start, PAUSE);
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [isActive, isDrawn, canStart, isCovered, getCurrentStep, start]);

  useTourEvent(eventEmitter, 'stop', (reason) => {
    // Without a reason it ended by itself, before anybody could read it.
    if (reason) dispatch(updateActionsHistory(target, ACTION_VIEWED, MODEL_PRODUCT_TOUR, target));
  });
  return { isActive, isDue: isDue && isConnected, eventEmitter };
}
