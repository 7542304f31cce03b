import { device } from '@/platform/device';
import type { RouteName } from '@/utils/navigation/routeParams';
import { orientationControl } from '.';
import type { Orientation } from './types';

export type { Orientation } from './types';

/** Routes that stay upright on phones. */
export const screensOnlyPortrait: readonly string[] = [
  'Reconnection',
  'Login',
  'ForgottenCompany',
  'ForgottenPassword',
  'SSOScreen',
  'PasswordChange',
  'ExamCameraPreview',
  'CatalogShareTrainingByEmail',
  'Registration',
  'BoostLaunch',
  'Boost',
  'BoostLearningPathChoseTraining',
  'BoostConfiguration',
  'BoostIntroduction',
  'BoostQuestion',
  'BoostFinish',
  'BoostResults',
  'DomoscioLandingPage',
  'DomoscioLandingPageMemos',
  'DomoscioLandingPageProgress',
  'DomoscioLearningSession',
  'DomoscioLearningSessionResult',
] satisfies readonly RouteName[];

/** Routes that turn even when the device's auto-rotation is off. */
export const screensBothOrientations: readonly string[] = ['Step'] satisfies readonly RouteName[];

const LANDSCAPE = 'landscape';
const PORTRAIT = 'portrait';

function isLandscape(): boolean {
  const { width, height } = orientationControl.getWindowSize();
  return width >= height;
}

/** Locks and unlocks answer false where the system does not let the app decide. */
export const ScreenOrientation = {
  LANDSCAPE,
  PORTRAIT,
  lockPortrait: (): Promise<boolean> => orientationControl.lock(PORTRAIT),
  allowLandscape: (): Promise<boolean> => orientationControl.unlock(),
  forceLandscape: (): Promise<boolean> => orientationControl.lock(LANDSCAPE),
  isLandscape,
  getScreenOrientation: (): Orientation => (isLandscape() ? LANDSCAPE : PORTRAIT),

  onScreenChanged(routeName: string): void {
    if (screensOnlyPortrait.includes(routeName) && !device.isTablet()) void ScreenOrientation.lockPortrait();
  },
} as const;
