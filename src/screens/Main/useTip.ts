import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { useTourEvent, useTourGuideController } from '@/components/overlays/TourGuide';
import type { TranslationKey } from '@/i18n/i18n';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR, PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCustomization } from '@/modules/customization/selectors';
import {
  userCanViewProductTourNotificationsSelector,
  userCanViewProductTourSelector,
} from '@/modules/profile/tourSelectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { NAVBAR_TOUR } from './constants';

const {
  DASHBOARD_NAVBAR,
  UP_COMMING_SEESION,
  TRAINING_SECTION,
  GOAL_SECTION,
  TRAINING_PATH_SECTION,
  MY_DOWNLOADS_MAIN,
  MY_NOTIFICATIONS_MAIN,
} = PRODUCT_TOUR_TARGETS;

/** All that whoever skips the introduction has had enough of. */
const DASHBOARD_TOURS = [
  DASHBOARD_NAVBAR,
  UP_COMMING_SEESION,
  TRAINING_SECTION,
  GOAL_SECTION,
  TRAINING_PATH_SECTION,
  MY_DOWNLOADS_MAIN,
];

const NAVBAR_TOURS = [DASHBOARD_NAVBAR, MY_DOWNLOADS_MAIN, MY_NOTIFICATIONS_MAIN];

interface Tip {
  title: TranslationKey;
  description: TranslationKey;
  buttonText: TranslationKey;
  onPress: () => void;
  /** Absent where there is nothing to skip. */
  onSkip?: () => void;
}

/** What a learner can be told about the tabs, by the target under which the platform counts it. */
type TipTarget = typeof DASHBOARD_NAVBAR | typeof MY_DOWNLOADS_MAIN | typeof MY_NOTIFICATIONS_MAIN;

const isViewed = isActionsHistoryCheckViewedGenerator(MODEL_PRODUCT_TOUR);
const viewedSelector = (target: string) => (state: RootState) => isViewed(state, `${target}_${ACTION_VIEWED}`);
const isNavbarViewedSelector = viewedSelector(DASHBOARD_NAVBAR);
const isDownloadsTipViewedSelector = viewedSelector(MY_DOWNLOADS_MAIN);
const isNotificationsTipViewedSelector = viewedSelector(MY_NOTIFICATIONS_MAIN);

/** What the learner still has to be told. One thing at a time. */
function useDueTip(): TipTarget | undefined {
  const isNavbarViewed = useSelector(isNavbarViewedSelector);
  const isDownloadsTipViewed = useSelector(isDownloadsTipViewedSelector);
  const isNotificationsTipViewed = useSelector(isNotificationsTipViewedSelector);
  const maySeeTours = useSelector(userCanViewProductTourSelector);
  const maySeeNotificationsTip = useSelector(userCanViewProductTourNotificationsSelector);
  const isConnected = useIsConnected();
  const { communityActivated } = useCustomization();

  const isDownloadsTipDue = !isDownloadsTipViewed && (isNavbarViewed || !maySeeTours);
  const isNavbarDue = !isNavbarViewed && isConnected && maySeeTours && !isDownloadsTipDue;
  if (communityActivated && maySeeNotificationsTip && !isNotificationsTipViewed && !isNavbarDue) {
    return MY_NOTIFICATIONS_MAIN;
  }
  if (isDownloadsTipDue) return MY_DOWNLOADS_MAIN;
  return isNavbarDue ? DASHBOARD_NAVBAR : undefined;
}

/** The tip that shows now, if any, and the tour that follows the first of them. */
export function useTip(): Tip | undefined {
  const dispatch = useDispatch();
  // A start waits for the icons by itself: on a busy device they register after the home page has shown.
  const { start, eventEmitter } = useTourGuideController(NAVBAR_TOUR);
  const due = useDueTip();
  const [shown, setShown] = useState<TipTarget>();
  const isSeenElsewhere = useSelector((state: RootState) => shown !== undefined && viewedSelector(shown)(state));
  const close = () => setShown(undefined);

  const markViewed = (target: string, targetCheck?: string) =>
    dispatch(updateActionsHistory(target, ACTION_VIEWED, MODEL_PRODUCT_TOUR, targetCheck));

  useAppEvent(EVENTS.START_TOUR_GUIDE_MAIN, () => setShown(due));

  useTourEvent(eventEmitter, 'stop', (reason) => {
    // Without a reason it ended by itself, before anybody could read it.
    if (!reason) return;
    for (const target of NAVBAR_TOURS) markViewed(target);
    EventBus.emit(EVENTS.TOUR_GUIDE_NAV_BAR_STOPPED, reason);
  });

  if (!shown || isSeenElsewhere) return undefined;

  if (shown === MY_NOTIFICATIONS_MAIN) {
    return {
      title: 'tour.notifications.notifications_main.title',
      description: 'tour.notifications.notifications_main.description',
      buttonText: 'got_it',
      onPress: () => {
        close();
        markViewed(MY_NOTIFICATIONS_MAIN);
        markViewed(MY_DOWNLOADS_MAIN, MY_DOWNLOADS_MAIN);
      },
    };
  }
  if (shown === MY_DOWNLOADS_MAIN) {
    return {
      title: 'tour.downloads.downloads_main.title',
      description: 'tour.downloads.downloads_main.description',
      buttonText: 'got_it',
      onPress: () => {
        close();
        markViewed(MY_DOWNLOADS_MAIN);
      },
    };
  }
  return {
    title: 'tour.introduction.title',
    description: 'tour.introduction.description',
    buttonText: 'tour.start_tour',
    onPress: () => {
      close();
      start();
    },
    onSkip: () => {
      close();
      for (const target of DASHBOARD_TOURS) markViewed(target);
    },
  };
}
