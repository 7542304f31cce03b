/*
 * Gives HomeSection what is particular to courses, which share their card and placeholder with the
 * learning paths. A press on a card does not simply open the course: openNextStep picks the page
 * by the kind of the next step, and falls back to the course's own page.
 */
import { trainingsGenerator } from '@/modules/dashboard/selectors';
import { coursesTabSelector } from '@/modules/dashboard/tabs';
import type { TrainingCardView } from '@/modules/dashboard/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { isAwaitedSelectors } from '../selectors';
import { CourseCard, CoursePlaceholder } from './CourseCard';
import { HomeSection, type SectionParts, type SectionProps } from './HomeSection';
import { openNextStep } from './openNextStep';

const PARTS: SectionParts<TrainingCardView> = {
  title: 'resume_my_trainings',
  itemsSelector: trainingsGenerator(),
  isAwaitedSelector: isAwaitedSelectors.trainings,
  Card: CourseCard,
  Placeholder: CoursePlaceholder,
  onPressItem: (training) => {
    // Navigation first, event second: the tests compare both in this order.
    openNextStep(training);
    const { id: trainingId, title: trainingTitle } = training;
    AnalyticsService.logEvent(EventName.DashboardTrainingCardClicked, { trainingTitle, trainingId });
  },
  // Picks the tab from the state at the press: with a course at 40 percent it is tab 1.
  onPressSeeMore: (state) => {
    NavigationService.navigate('MyTrainings', { initialTabIndex: coursesTabSelector(state) });
    AnalyticsService.logEvent(EventName.DashboardTrainingsClicked);
  },
  testIDs: {
    view: 'home-trainings-view',
    seeMore: 'home_see_more_trainings_touchable',
    list: 'home-trainings-list',
    item: 'home-trainings-list-item',
  },
};

export const HomeTrainingsSection = (props: SectionProps) => <HomeSection {...props} parts={PARTS} />;
