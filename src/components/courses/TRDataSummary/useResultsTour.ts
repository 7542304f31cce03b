import { useEffect, useEffectEvent } from 'react';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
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
  const { start, abandon, canStart, eventEmitter } = useTourGuideController(RESULTS_TOUR);

  const begin = useEffectEvent(() => {
    if (isConnected && isDue) start();
  });
  useEffect(() => {
    if (canStart && !isCovered) begin();
  }, [canStart, isCovered]);

  // Somebody has seen it to its end in another tab.
  useEffect(() => {
    if (!isDue) abandon();
  }, [isDue, abandon]);

  useTourEvent(eventEmitter, 'stop', (reason) => {
    // Without a reason it ended by itself, before anybody could read it.
    if (reason) onSeen();
  });
}
