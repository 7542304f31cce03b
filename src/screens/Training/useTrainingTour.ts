import { useTourEvent } from '@/components/overlays/TourGuide';
import { IS_LAST_STEP } from '@/components/overlays/TRTooltip/stopReasons';
import { useOnceTour } from '@/components/overlays/TRTourGuideZone/useOnceTour';
import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { EVENTS, EventBus } from '@/services/EventBus';
import { STEPS_TAB } from './tabs';
import { getTourZones, OFFLINE_ZONE, TOUR, type TourZones } from './tourZones';

const showSteps = () => EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, STEPS_TAB);

/** Shows a learner around in the first course. The zones are absent when there is nothing to show. */
export function useTrainingTour(isReady: boolean): Partial<TourZones> {
  const { isActive, eventEmitter } = useOnceTour({ tourKey: TOUR, target: PRODUCT_TOUR_TARGETS.COURSE, isReady });

  useTourEvent(eventEmitter, 'stop', (reason) => {
    // The steps have no zone before they are drawn. The tour ends with them in any case.
    if (reason === IS_LAST_STEP) showSteps();
  });
  useTourEvent(eventEmitter, 'stepChange', (step) => {
    if (step?.order === OFFLINE_ZONE) showSteps();
  });

  return isActive ? getTourZones() : {};
}
