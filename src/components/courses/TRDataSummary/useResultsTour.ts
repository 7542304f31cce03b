import { useContext, useEffect, useEffectEvent } from 'react';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { TourGuideContext } from '@/components/overlays/TourGuide/TourGuideContext';
import { useTourEvent } from '@/components/overlays/TourGuide/useTourEvent';
import { useTourGuideController } from '@/components/overlays/TourGuide/useTourGuideController';
import { useIsConnected } from '@/modules/connection/selectors';

export const RESULTS_TOUR = 'results';

/** The step that points at the questions, and with them at what lies under the bar of the page. */
export const QUESTIONS_TOOLTIP_STEP_ORDER = 2;

/** Shows a learner around in the first results, when nothing lies above them. */
export function useResultsTour(isDue: boolean, onSeen: () => void): void {
  const isConnected = useIsConnected();
  const isCovered = useIsCovered();
  const { start, canStart, getCurrentStep, eventEmitter } = useTourGuideController(RESULTS_TOUR);
  // The controller's own `stop` gives a reason.
  const { stop } = useContext(TourGuideContext);

  const begin = useEffectEvent(() => {
    if (isConnected && isDue) start();
  });
  useEffect(() => {
    if (canStart && !isCovered) begin();
  }, [canStart, isCovered]);

  // Somebody has seen it to its end in another tab.
  const end = useEffectEvent(() => {
    if (getCurrentStep()?.name !== undefined) stop?.();
  });
  useEffect(() => {
    if (!isDue) end();
  }, [isDue]);

  useTourEvent(eventEmitter, 'stop', (reason) => {
    // Without a reason it ended by itself, before anybody could read it.
    if (reason) onSeen();
  });
}
