import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { useTourEvent, useTourGuideController } from '@/components/overlays/TourGuide';
import { DO_NOT_SHOW_OTHER_TOURS } from '@/components/overlays/TRTooltip/stopReasons';
import { getNumberOfStepsAccordingToAvailableData } from '@/components/overlays/TRTourGuideZone/stepNumbers';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR } from '@/modules/actionHistory/constants';
import { productTourForHomeSectionsSelector } from '@/modules/actionHistory/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { EVENTS } from '@/services/EventBus';
import { HOME_SECTIONS_ORDER, type StepNumbers, type TourSection, viewedFlagOf, ZONES } from '../list/sections';
import { usePause } from './usePause';

const TOUR = 'dashboard';

const ZONE_PROPS = { tourKey: TOUR, shape: 'rectangle', maskOffset: 0 } as const;

const SECTIONS = Object.values(HOME_SECTIONS_ORDER);

/** Milliseconds before the tour begins by itself, and after the one over the tabs, which it goes on with. */
const [PAUSE, SHORT_PAUSE] = [500, 2];

/** How far down a section begins in the view that scrolls it. */
interface Place {
  view: 'list' | 'column';
  top: number;
}

/** Whether the learner has just been shown around the tabs, and wanted to see more. */
function useIntroduced(): boolean {
  const [isIntroduced, setIntroduced] = useState(false);
  useAppEvent(EVENTS.TOUR_GUIDE_NAV_BAR_STOPPED, (reason) => setIntroduced(reason !== DO_NOT_SHOW_OTHER_TOURS));
  return isIntroduced;
}

/** Lets the page follow the tour, section by section. */
function useScrolling() {
  const list = useRef<ScrollView>(null);
  const column = useRef<ScrollView>(null);
  const places = useRef<{ [Section in TourSection]?: Place }>({});

  const notePlace = (view: Place['view']) => (section: TourSection, top: number) => {
    places.current[section] = { view, top };
  };
  const scrollTo = (section?: TourSection) => {
    const place = section && places.current[section];
    const offsetIn = (view: Place['view']) => ({ y: place?.view === view ? place.top : 0, animated: true });
    list.current?.scrollTo(offsetIn('list'));
    column.current?.scrollTo(offsetIn('column'));
  };
  return { list, column, notePlace, scrollTo };
}

/** Explains the sections that the learner has not been told about, once it is the tour's turn. */
export function useHomeTour(isTurn: boolean, hasSection: Record<TourSection, boolean>) {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const isIntroduced = useIntroduced();
  const { start, eventEmitter } = useTourGuideController(TOUR);
  const { list, column, notePlace, scrollTo } = useScrolling();
  const [isRunning, setRunning] = useState(false);
  // The platform has yet to count them.
  const [explained, setExplained] = useState<readonly TourSection[]>([]);
  const visited = useRef(new Set<TourSection>());

  const counted = useSelector(productTourForHomeSectionsSelector);
  const viewed = { ...counted, ...Object.fromEntries(explained.map((section) => [viewedFlagOf(section), true])) };
  const stepNumbers: StepNumbers = getNumberOfStepsAccordingToAvailableData(
    SECTIONS.map((section) => ({
      key: ZONES[section].stepKey,
      isAvailable: hasSection[section] && viewed[viewedFlagOf(section)] === false,
    })),
  );

  const mayStart = isTurn && !isRunning && isConnected && (isIntroduced || counted.isNavBarViewed === true);
  usePause(mayStart && Object.keys(stepNumbers).join(), isIntroduced ? SHORT_PAUSE : PAUSE, () => setRunning(true));

  useTourEvent(eventEmitter, 'stepChange', (step) => {
    const section = step?.name === undefined ? undefined : SECTIONS.find((number) => number === step.order);
    if (!section) return;
    visited.current.add(section);
    scrollTo(section);
  });
  useTourEvent(eventEmitter, 'stop', (reason) => {
    const shown = reason === DO_NOT_SHOW_OTHER_TOURS ? SECTIONS : [...visited.current];
    setRunning(false);
    if (visited.current.size === 0) return;

    visited.current.clear();
    scrollTo();
    setExplained([...explained, ...shown]);
    // Without a reason it ended by itself, before anybody could read it.
    if (!reason) return;
    for (const target of shown.map((section) => ZONES[section].target)) {
      dispatch(updateActionsHistory(target, ACTION_VIEWED, MODEL_PRODUCT_TOUR, target));
    }
  });
  // The emitter comes with the first section: what is said before somebody listens would be lost.
  const mayBegin = isRunning && eventEmitter !== undefined;
  const begin = useEffectEvent(() => start());
  useEffect(() => {
    if (mayBegin) begin();
  }, [mayBegin]);

  const tour = { tourGuideZoneProps: ZONE_PROPS, productTourForHomeSections: viewed, productTourSections: stepNumbers };
  return {
    /** For the list, and for the column beside it. */
    listProps: { ...tour, ref: list, setOnLayout: notePlace('list') },
    columnProps: { ...tour, ref: column, setOnLayout: notePlace('column') },
  };
}
