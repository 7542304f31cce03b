import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import type { SplashScreen } from './types';

preventAutoHideAsync();

export const splashScreen: SplashScreen = { hide };
