import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useTourEvent, useTourGuideController } from '@/components/overlays/TourGuide';
import { IS_LAST_STEP } from '@/components/overlays/TRTooltip/stopReasons';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR, PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { createTourDueSelector } from '@/modules/profile/tourSelectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import { STEPS_TAB } from './tabs';
import { getTourZones, OFFLINE_ZONE, TOUR, type TourZones } from './tourZones';

const { COURSE } = PRODUCT_TOUR_TARGETS;

const isTourDueSelector = createTourDueSelector(COURSE);

const showSteps = () => EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, STEPS_TAB);

/** Shows a learner around in the first course. The zones are absent when there is nothing to show. */
export function useTrainingTour(isReady: boolean): Partial<TourZones> {
  const dispatch = useDispatch();
  const isDue = useSelector(isTourDueSelector);
  const isConnected = useIsConnected();
  const { start, canStart, eventEmitter } = useTourGuideController(TOUR);
  const isOffered = isConnected && isDue;

  const begin = useEffectEvent(() => {
    if (isOffered) start();
  });
  useEffect(() => {
    if (isReady && canStart) begin();
  }, [isReady, canStart]);

  useTourEvent(eventEmitter, 'stop', (reason) => {
    // The steps have no zone before they are drawn. The tour ends with them in any case.
    if (reason === IS_LAST_STEP) showSteps();
    dispatch(updateActionsHistory(COURSE, ACTION_VIEWED, MODEL_PRODUCT_TOUR, COURSE));
  });
  useTourEvent(eventEmitter, 'stepChange', (step) => {
    if (step?.order === OFFLINE_ZONE) showSteps();
  });

  return isOffered ? getTourZones() : {};
}
