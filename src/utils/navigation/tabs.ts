import { lazyScreen } from './lazyScreen';

/** Fetched before anybody goes there, by who does not know the other routes. */
export const BottomTabs = lazyScreen(() => import('@/screens/Main/BottomTabs'));
