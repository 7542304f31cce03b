/*
 * Shows the downloaded courses as a strip of the home screen, at most ITEMS_PER_PAGE of them. It
 * hands HomeStrip neither a loading state nor a placeholder, so without downloads the strip draws
 * nothing. A press navigates first and logs its event afterwards.
 */
import { useSelector } from 'react-redux';
import { CARD_DOWNLOAD_TYPES } from '@/components/cards/TRCardDownload/layouts';
import { TRCardDownload } from '@/components/cards/TRCardDownload/TRCardDownload';
import { t } from '@/i18n/i18n';
import { ITEMS_PER_PAGE } from '@/modules/dashboard/constants';
import {
  allDownloadedCoursesSelector,
  areSameCourses,
  type DownloadedCourse,
} from '@/modules/steps/selectors/downloads';
import { device } from '@/platform/device';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EVENTS, EventBus } from '@/services/EventBus';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { SectionProps } from './HomeSection';
import { HomeStrip, type StripCardProps } from './HomeStrip';

const CARD_TYPE = device.isTablet()
  ? CARD_DOWNLOAD_TYPES.CARD_DOWNLOAD_DASHBOARD_TABLET
  : CARD_DOWNLOAD_TYPES.CARD_DOWNLOAD_DASHBOARD;

/** Of the page of downloads. */
const COURSES_TAB = 0;

const TEST_IDS = {
  view: 'home-downloads-view',
  seeMore: 'home-downloads-view-see-more',
  list: 'home-downloads-list',
  item: 'home-downloads-list-item',
};

const Card = ({ item: { title, image, totalSteps }, ...props }: StripCardProps<DownloadedCourse>) => (
  <TRCardDownload {...props} title={title} imageUri={image} value={totalSteps} cardType={CARD_TYPE} />
);

function openCourse({ id: trainingId, title: trainingTitle, image: trainingImage }: DownloadedCourse): void {
  NavigationService.navigate('StepsList', { trainingId, trainingTitle, trainingImage });
  AnalyticsService.logEvent('DashboardPressMyDownloadsCard', { trainingTitle, trainingId });
}

function openAll(): void {
  // With `initial: false` a navigator that was not mounted yet puts its own first screen beneath
  // the downloads, so that going back leads there.
  NavigationService.navigate('MyLearningNavigator', { screen: 'DownloadsNavigator', initial: false });
  // Follows the navigation and carries the index of the tab, 0.
  EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, COURSES_TAB);
  AnalyticsService.logEvent('DashboardPressSeeMoreMyDownloads');
}

/**
 * While areSameCourses finds two lists equal, useSelector keeps returning the former array. Its
 * entries then stay the same objects, by which the memo of each card slot spares a new drawing.
 */
export const HomeDownloadsSection = ({ newsActivated }: SectionProps) => (
  <HomeStrip
    title={t('downloads.title')}
    items={useSelector(allDownloadedCoursesSelector, areSameCourses).slice(0, ITEMS_PER_PAGE)}
    Card={Card}
    onPressItem={openCourse}
    onPressSeeMore={openAll}
    newsActivated={newsActivated}
    testIDs={TEST_IDS}
  />
);
