import { createSelector } from '@reduxjs/toolkit';
import { type RefObject, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { type TourStep, useTourEvent } from '@/components/overlays/TourGuide';
import { getCatalogTourStepsOrder } from '@/components/overlays/TRTourGuideZone/stepNumbers';
import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { useOnceTour } from '@/components/overlays/TRTourGuideZone/useOnceTour';
import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { trainingCatalogGenerator } from '@/modules/catalog/selectors';
import type { RootState } from '@/store/current';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { CATALOG_TOUR, getTourZone } from '../tour';
import { usePageLayout } from './usePageLayout';

const countOf = (cardsSelector: (state: RootState) => readonly unknown[]) => (state: RootState) =>
  cardsSelector(state).length;

const orderSelector = createSelector(
  countOf(trainingCatalogGenerator('recommendedTrainings', true)),
  countOf(trainingCatalogGenerator('newTrainings', true)),
  countOf(trainingCatalogGenerator('myGroupsTrainings', true)),
  countOf(trainingCatalogGenerator('myFavorites', true)),
  countOf(trainingCatalogGenerator('trainings')),
  getCatalogTourStepsOrder,
);

/** The button above the page comes first. */
const FIRST_ZONE = 2;

/** How far the page scrolls with each further step. */
const STEP_LENGTH = 100;

type TouredList = ReturnType<typeof getCatalogTourStepsOrder>[number];

interface Page {
  /** What is in view of it. */
  box: RefObject<View | null>;
  list: RefObject<ListHandle | null>;
}

/** Lets the page follow the tour, and on until the step's zone is whole in view. The result ends the search for it. */
function scrollTo(step: TourStep, { box, list }: Page): () => void {
  const offset = list.current?.getState().scroll ?? 0;
  const usual = step.order > FIRST_ZONE ? STEP_LENGTH * (step.order - 1) : offset;
  return step.measure((zone) =>
    box.current?.measureInWindow((_x, top, _width, height) => {
      const start = zone.y - top + offset - Spacing.NORMAL_PADDING;
      const end = zone.y - top + offset + zone.height + Spacing.NORMAL_PADDING;
      void list.current?.scrollToOffset({ offset: Math.min(Math.max(usual, end - height), start), animated: true });
    }),
  );
}

/** Shows a learner around in the catalogue, once it has anything to show. */
export function useCatalogTour(isReady: boolean, page: Page) {
  const order = useSelector(orderSelector, shallowEqual);
  const { isLandscape } = usePageLayout();
  const [isDrawn, setDrawn] = useState(false);
  const { isActive, eventEmitter } = useOnceTour({
    tourKey: CATALOG_TOUR,
    target: PRODUCT_TOUR_TARGETS.CATALOG,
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
    else if (step.order >= FIRST_ZONE) endSearch.current = scrollTo(step, page);
  });

  return {
    findZone: (list: TouredList): TRTourGuideZoneProps => {
      const position = order.indexOf(list);
      return { ...getTourZone(list, FIRST_ZONE + position, isLandscape), active: isActive && position >= 0 };
    },
    /** To be called once the tour has its last zone, which is drawn after all others. */
    onLastZone: () => setDrawn(true),
  };
}
