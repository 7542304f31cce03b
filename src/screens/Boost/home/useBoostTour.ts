import { type RefObject, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { type TourStep, useTourEvent } from '@/components/overlays/TourGuide';
import { getNumberOfStepsAccordingToAvailableData } from '@/components/overlays/TRTourGuideZone/stepNumbers';
import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { useOnceTour } from '@/components/overlays/TRTourGuideZone/useOnceTour';
import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import {
  topTrainingsToBoostListSelector,
  totalLearningPathsToBoostSelector,
  trainingsToBoostListSelector,
} from '@/modules/boost/selectors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { BOOST_TOUR, getTourZone, type TouredSection } from './tour';

interface Page {
  /** What is in view of it. */
  box: RefObject<View | null>;
  list: RefObject<ListHandle | null>;
}

/** Lets the page bring the step's zone into its upper part. The result ends the search for the zone. */
const scrollTo = (step: TourStep, { box, list }: Page): (() => void) =>
  step.measure(({ y }) =>
    box.current?.measureInWindow((_x, top) => {
      const offset = (list.current?.getState().scroll ?? 0) + y - top - Spacing.VERTICAL_PADDING;
      void list.current?.scrollToOffset({ offset: Math.max(offset, 0), animated: true });
    }),
  );

/** Shows a learner around in what can be boosted. A section that is missing has no step. */
export function useBoostTour(isReady: boolean, page: Page) {
  const hasTopCourses = useSelector(topTrainingsToBoostListSelector).length > 0;
  const hasPaths = useSelector(totalLearningPathsToBoostSelector) > 0;
  const hasCourses = useSelector(trainingsToBoostListSelector).length > 0;
  const numbers = getNumberOfStepsAccordingToAvailableData<TouredSection>([
    { key: 'topCourses', isAvailable: hasTopCourses },
    { key: 'paths', isAvailable: hasPaths },
    { key: 'courses', isAvailable: hasCourses },
  ]);

  const [isDrawn, setDrawn] = useState(false);
  const { isActive, eventEmitter } = useOnceTour({
    tourKey: BOOST_TOUR,
    target: PRODUCT_TOUR_TARGETS.BOOST_MAIN,
    isReady,
    isDrawn,
    isForAll: true,
  });

  const endSearch = useRef(doNothing);
  useEffect(() => () => endSearch.current(), []);
  useTourEvent(eventEmitter, 'stepChange', (step) => {
    endSearch.current();
    endSearch.current = doNothing;
    if (step?.name === undefined) void page.list.current?.scrollToOffset({ offset: 0, animated: true });
    else endSearch.current = scrollTo(step, page);
  });

  return {
    findZone: (section: TouredSection): TRTourGuideZoneProps => {
      const number = numbers[section];
      return { ...getTourZone(section, number ?? 0), active: isActive && number !== undefined };
    },
    /** To be called once the tour has its last zone, which is drawn after all others. */
    onLastZone: () => setDrawn(true),
  };
}
