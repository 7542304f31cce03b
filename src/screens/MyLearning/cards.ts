import type { ComponentType } from 'react';
import type { TranslationKey } from '@/i18n/i18n';
import { MyLearningBoostIllustration } from '@/illustrations/MyLearningBoostIllustration';
import { MyLearningDownloadsIllustration } from '@/illustrations/MyLearningDownloadsIllustration';
import { MyLearningPathsIllustration } from '@/illustrations/MyLearningPathsIllustration';
import { MyLearningTrainingsIllustration } from '@/illustrations/MyLearningTrainingsIllustration';
import type { PictureProps } from '@/illustrations/Picture';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { coursesTabSelector, pathsTabSelector } from '@/modules/dashboard/tabs';
import { shouldDisplayPathsSelector } from '@/modules/profile/selectors';
import { device } from '@/platform/device';
import type { RootState } from '@/store/current';
import type { RouteName } from '@/utils/navigation/routeParams';

/** One part of the learning area. */
export interface MyLearningCard {
  title: TranslationKey;
  description: TranslationKey;
  Illustration: ComponentType<PictureProps>;
  width: number;
  height: number;
  /** The room that the picture takes from the texts, where that is less than its width. */
  room?: number;
  route: RouteName;
  /** Without it everybody has the card. */
  isOffered?: (state: RootState) => boolean;
  /** The tab that the route opens with, where it has tabs. */
  initialTabSelector?: (state: RootState) => number;
}

const FURTHER = device.isTablet() ? 10 : 0;

export const CARD_HEIGHT = 112 + FURTHER;

const CARDS: MyLearningCard[] = [
  {
    title: 'trainings',
    description: 'my_learning_menus_description.trainings',
    Illustration: MyLearningTrainingsIllustration,
    width: 86 + FURTHER,
    height: 95 + FURTHER,
    route: 'MyLearningCourses',
    initialTabSelector: coursesTabSelector,
  },
  {
    title: 'training_paths',
    description: 'my_learning_menus_description.training_paths',
    Illustration: MyLearningPathsIllustration,
    width: 150 + FURTHER,
    height: 98 + FURTHER,
    room: 98 + FURTHER,
    route: 'MyLearningPaths',
    isOffered: shouldDisplayPathsSelector,
    initialTabSelector: pathsTabSelector,
  },
  {
    title: 'boost',
    description: 'my_learning_menus_description.boost',
    Illustration: MyLearningBoostIllustration,
    width: 140 + FURTHER,
    height: 110 + FURTHER,
    route: 'BoostNavigator',
    isOffered: (state) => customizationSelectorFormatted(state).sprintActivated,
  },
  {
    title: 'downloads_title',
    description: 'find_all_your_offline_content',
    Illustration: MyLearningDownloadsIllustration,
    width: 105 + FURTHER,
    height: 95 + FURTHER,
    // In French the title is one long word.
    room: 88 + FURTHER,
    route: 'DownloadsNavigator',
  },
];

/** Those that this user has. To be compared by their elements. */
export const cardsSelector = (state: RootState): MyLearningCard[] =>
  CARDS.filter(({ isOffered }) => !isOffered || isOffered(state));
