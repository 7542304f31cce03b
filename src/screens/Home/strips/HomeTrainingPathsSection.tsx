/*
 * Gives HomeSection what is particular to learning paths: where they come from, how a card looks
 * and where a press leads. HomeSection reads the store through these selectors and passes the rest
 * on to the strip.
 */
import { trainingPathsGenerator } from '@/modules/dashboard/selectors';
import { pathsTabSelector } from '@/modules/dashboard/tabs';
import type { TrainingPathCardView } from '@/modules/dashboard/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { isAwaitedSelectors } from '../selectors';
import { CourseCard, CoursePlaceholder } from './CourseCard';
import { HomeSection, type SectionParts, type SectionProps } from './HomeSection';

const PARTS: SectionParts<TrainingPathCardView> = {
  title: 'my_trainings_paths',
  itemsSelector: trainingPathsGenerator(),
  isAwaitedSelector: isAwaitedSelectors.trainingPaths,
  Card: CourseCard,
  Placeholder: CoursePlaceholder,
  onPressItem: ({ id }) => {
    NavigationService.navigate('TrainingPathDetail', { id });
    AnalyticsService.logEvent(EventName.DashboardTrainingPathCardClicked, { trainingPathId: id });
  },
  // The state is read at the press and not at the last drawing, so the tab fits what the store
  // holds by then. Paths at 0 and 100 percent, for example, open tab 0.
  onPressSeeMore: (state) => {
    NavigationService.navigate('MyTrainingPaths', { initialTabIndex: pathsTabSelector(state) });
    AnalyticsService.logEvent(EventName.DashboardTrainingPathsClicked);
  },
  testIDs: {
    view: 'home-learning-paths-view',
    seeMore: 'home-learning-paths-view-see-more',
    list: 'home-learning-paths-list',
    item: 'home-learning-paths-list-item',
  },
};

export const HomeTrainingPathsSection = (props: SectionProps) => <HomeSection {...props} parts={PARTS} />;
