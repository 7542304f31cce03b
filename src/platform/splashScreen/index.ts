import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import { createDrawing } from './createDrawing';
import type { SplashScreen } from './types';

preventAutoHideAsync();

const { gone, announce } = createDrawing();

export const splashScreen: SplashScreen = {
  hide: () => {
    hide();
    announce();
  },
  gone,
};
