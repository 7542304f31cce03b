import { createDrawing } from './createDrawing';
import type { SplashScreen } from './types';

const { gone, announce } = createDrawing();

export const splashScreen: SplashScreen = {
  hide: () => {
    document.getElementById('splash')?.remove();
    announce();
  },
  gone,
};
