import type { SplashScreen } from './types';

export const splashScreen: SplashScreen = {
  hide: () => document.getElementById('splash')?.remove(),
};
