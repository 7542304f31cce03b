import type { TranslationKey } from '@/i18n/i18n';
import type { ObjectiveCounts, Statistics } from '@/modules/profile/types';
import type { IconName } from '@/theme/icons/names';
import { NavigationService } from '@/utils/navigation/NavigationService';

export interface Accomplishment {
  /** A plural text, which follows the count. */
  title: TranslationKey;
  icon: IconName;
  count?: number | null;
  levelXp?: number | null;
  onPress: () => void;
}

export interface Reached {
  hasAccessToCatalog?: boolean;
  hasAccessToObjectives: boolean;
  statistics?: Partial<Statistics> | null;
  objectives?: ObjectiveCounts | null;
  /** Points of the user's level. */
  levelXp?: number | null;
}

const TABS = { notStarted: 0, ongoing: 1, finished: 2 };

const openCourses = (tab: keyof typeof TABS) => () =>
  NavigationService.navigate('MyTrainings', { initialTabIndex: TABS[tab] });

/** Stands beside the finished courses where nothing else is finished. */
function findNext({ hasAccessToCatalog = false, statistics }: Reached): Accomplishment {
  const icon = 'fa-solid fa-book';
  const { nbOnGoingTrainings, nbNotStartedTrainings } = statistics ?? {};
  if (nbOnGoingTrainings !== 0) {
    return { icon, title: 'trainings_ongoing', count: nbOnGoingTrainings, onPress: openCourses('ongoing') };
  }
  if (nbNotStartedTrainings !== 0) {
    return { icon, title: 'trainings_unstarted', count: nbNotStartedTrainings, onPress: openCourses('notStarted') };
  }
  const onPress = hasAccessToCatalog ? () => NavigationService.navigate('CatalogStack') : openCourses('ongoing');
  return { icon, title: 'trainings_ongoing', count: 0, onPress };
}

/** What the user has finished. Only a count of exactly 0 leaves a row out: one that the platform lacks is no 0. */
export function listAccomplishments(reached: Reached): Accomplishment[] {
  const { hasAccessToObjectives, statistics, objectives, levelXp } = reached;
  if (statistics?.nbCompletedTrainings === 0) return [];

  const courses: Accomplishment = {
    title: 'trainings_finished',
    icon: 'fa-solid fa-book',
    count: statistics?.nbCompletedTrainings,
    onPress: openCourses('finished'),
  };
  const paths: Accomplishment = {
    title: 'trainings_path_finished',
    icon: 'fa-solid fa-sitemap',
    count: statistics?.nbCompletedTrainingsPath,
    onPress: () => NavigationService.navigate('MyTrainingPaths', { initialTabIndex: TABS.finished }),
  };
  const goals: Accomplishment = {
    title: 'objective_finished',
    icon: 'fa-solid fa-trophy',
    count: objectives?.nbFinished,
    levelXp,
    onPress: () => NavigationService.navigate('Objectives', { index: TABS.finished }),
  };
  const others = [
    ...(paths.count === 0 ? [] : [paths]),
    ...(hasAccessToObjectives && goals.count !== 0 ? [goals] : []),
  ];
  return [courses, ...(others.length > 0 ? others : [findNext(reached)])];
}
