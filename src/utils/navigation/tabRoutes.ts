import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { shouldDisplayPathsSelector } from '@/modules/profile/selectors';
import { HomeScreen } from '@/screens/Home/HomeScreen';
import type { RootState } from '@/store/current';
import { stackScreen } from './RouteStack';
import { lazyRoute, type Route, route, routeIf } from './route';

// The tabs and their stacks, in the form of the root stack's table.

const isCommunityOn = (state: RootState) => customizationSelectorFormatted(state).communityActivated;
const isCatalogOn = (state: RootState) => customizationSelectorFormatted(state).catalogActivated;
const isBoostOn = (state: RootState) => customizationSelectorFormatted(state).sprintActivated;
const isSeenSelector = isActionsHistoryCheckViewedGenerator(MODEL_GENERAL);

/** To whoever has not seen it yet. Offline nobody could count that. */
const isBoostIntroducedSelector = (state: RootState): boolean =>
  isConnectedSelector(state) && !isSeenSelector(state, `${GENERAL_TARGETS.BOOST_ONBOARDING}_${ACTION_VIEWED}`);

const isResourceLibraryOn = settingGenerator('catalog', 'activated_resourcelibrary');

const boost: Route[] = [
  routeIf(
    isBoostIntroducedSelector,
    lazyRoute('BoostLaunch', () => import('@/screens/Boost/BoostLaunchScreen')),
  ),
  lazyRoute('Boost', () => import('@/screens/Boost/home/BoostScreen')),
];

const downloads: Route[] = [lazyRoute('Downloads', () => import('@/screens/Downloads/DownloadsScreen'))];

const myLearning: Route[] = [
  lazyRoute('MyLearning', () => import('@/screens/MyLearning/MyLearningScreen'), { headerShown: false }),
  lazyRoute('MyLearningCourses', () => import('@/screens/MyTrainings/MyTrainingsScreen')),
  routeIf(
    shouldDisplayPathsSelector,
    lazyRoute('MyLearningPaths', () => import('@/screens/TrainingPaths/TrainingPathsScreen')),
  ),
  routeIf(isBoostOn, route('BoostNavigator', stackScreen(boost))),
  route('DownloadsNavigator', stackScreen(downloads)),
];

const catalog: Route[] = [
  lazyRoute('Catalog', () => import('@/screens/Catalog/CatalogScreen')),
  lazyRoute('TrainingsList', () => import('@/screens/CatalogSection/CatalogSectionListScreen')),
  lazyRoute('ResourcesFolder', () => import('@/screens/ResourcesFolder/ResourcesFolderScreen')),
];

const profile: Route[] = [
  lazyRoute('Profile', () => import('@/screens/Profile/ProfileScreen')),
  lazyRoute('Settings', () => import('@/screens/Settings/SettingsScreen')),
];

export const tabRoutes = [
  route('Home', HomeScreen),
  routeIf(
    isCommunityOn,
    lazyRoute('Forum', () => import('@/screens/Community/CommunityTab')),
  ),
  route('MyLearningNavigator', stackScreen(myLearning)),
  routeIf((state) => isCatalogOn(state) || isResourceLibraryOn(state), route('CatalogStack', stackScreen(catalog))),
  route('ProfileTabs', stackScreen(profile)),
];

export type TabName = (typeof tabRoutes)[number]['name'];
