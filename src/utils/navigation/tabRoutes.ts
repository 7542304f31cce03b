import { settingGenerator } from '@/modules/companyinfos/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { shouldDisplayPathsSelector } from '@/modules/profile/selectors';
import { HomeScreen } from '@/screens/Home/HomeScreen';
import type { RootState } from '@/store/current';
import { lazyScreen } from './lazyScreen';
import { stackScreen } from './RouteStack';
import { type Route, route } from './route';

// The tabs and their stacks, in the form of the root stack's table.

const plainPage = lazyScreen(() => import('@/screens/PlainPage/PlainPage'));
/** The same for the first route of a stack: it leads to the others. */
const plainStart = lazyScreen(() => import('@/screens/PlainPage/PlainStart'));

const isCommunityOn = (state: RootState) => customizationSelectorFormatted(state).communityActivated;
const isCatalogOn = (state: RootState) => customizationSelectorFormatted(state).catalogActivated;
const isBoostOn = (state: RootState) => customizationSelectorFormatted(state).sprintActivated;
const hasResourceLibrary = settingGenerator('catalog', 'activated_resourcelibrary');

const community: Route[] = [
  route('CommunityInitLoading', plainStart),
  route('Talk', plainPage),
  route('Thread', plainPage),
  route('PinnedMessages', plainPage),
  route('Search', plainPage),
];

const boost: Route[] = [route('BoostLaunch', plainStart), route('Boost', plainPage)];

const downloads: Route[] = [route('Downloads', plainPage)];

const myLearning: Route[] = [
  route('MyLearning', plainStart),
  route('MyLearningCourses', plainPage),
  route('MyLearningPaths', plainPage, {}, shouldDisplayPathsSelector),
  route('BoostNavigator', stackScreen(boost), {}, isBoostOn),
  route('DownloadsNavigator', stackScreen(downloads)),
];

const catalog: Route[] = [
  route('Catalog', plainStart),
  route('TrainingsList', plainPage),
  route('ResourcesFolder', plainPage),
];

const profile: Route[] = [
  route('Profile', plainStart),
  route(
    'Settings',
    lazyScreen(() => import('@/screens/Settings/SettingsScreen')),
  ),
];

export const tabRoutes = [
  route('Home', HomeScreen),
  route('Forum', stackScreen(community), {}, isCommunityOn),
  route('MyLearningNavigator', stackScreen(myLearning)),
  route('CatalogStack', stackScreen(catalog), {}, (state) => isCatalogOn(state) || hasResourceLibrary(state)),
  route('ProfileTabs', stackScreen(profile)),
];

export type TabName = (typeof tabRoutes)[number]['name'];
