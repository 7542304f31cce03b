import type { TranslationKey } from '@/i18n/i18n';
import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import { totalUnreadMessagesCountToDisplaySelector } from '@/modules/community/selectors';
import { notificationCountSelector } from '@/modules/notifications/selectors';
import type { RootState } from '@/store/current';
import type { IconName } from '@/theme/icons/names';
// biome-ignore lint/style/noRestrictedImports: a route of the tabs without a look has to be an error.
import type { TabName } from '@/utils/navigation/tabRoutes';

export interface TabLook {
  label: TranslationKey;
  /** The tour's words about the tab. */
  description: TranslationKey;
  /** Without it the tab shows the user. */
  icon?: IconName;
  iconSize?: number;
  /** Whether the tab has a dot. */
  hasNews?: (state: RootState) => boolean;
  /** The tour's hole is as much larger than the icon, and on tablets as much wider. */
  maskOffset: number;
  maskWidthOffset: number;
  tooltipBottomOffset: number;
}

const isViewedSelector = isActionsHistoryCheckViewedGenerator(MODEL_GENERAL);

const hasUnseenPages = (state: RootState) =>
  [GENERAL_TARGETS.MY_LEARNING_PAGE, GENERAL_TARGETS.MY_DOWNLOADS_LEARNING_PAGE].some(
    (page) => !isViewedSelector(state, `${page}_${ACTION_VIEWED}`),
  );

const SMALL_MASK = { maskOffset: 20, maskWidthOffset: 50, tooltipBottomOffset: 98 };

/** By route. The order of the bar is that of `tabRoutes`. */
export const TABS: Record<TabName, TabLook> = {
  Home: {
    label: 'home',
    description: 'tour.navbar.home',
    icon: 'fa-solid fa-house',
    iconSize: 25.47,
    hasNews: (state) => notificationCountSelector(state) !== 0,
    ...SMALL_MASK,
  },
  Forum: {
    label: 'community',
    description: 'tour.navbar.forum',
    icon: 'fa-solid fa-messages',
    iconSize: 25.47,
    hasNews: (state) => totalUnreadMessagesCountToDisplaySelector(state) !== '',
    maskOffset: 25,
    maskWidthOffset: 75,
    tooltipBottomOffset: 103,
  },
  MyLearningNavigator: {
    label: 'my_learning',
    description: 'tour.navbar.sprintLaunch',
    icon: 'fa-solid fa-graduation-cap',
    iconSize: 28,
    hasNews: hasUnseenPages,
    ...SMALL_MASK,
  },
  CatalogStack: {
    label: 'catalog',
    description: 'tour.navbar.catalogStack',
    icon: 'fa-solid fa-books',
    iconSize: 22,
    maskOffset: 25,
    maskWidthOffset: 70,
    tooltipBottomOffset: 103,
  },
  ProfileTabs: { label: 'profile', description: 'tour.navbar.profileTabs', ...SMALL_MASK },
};
