import { chooseLanguage } from './chooseLanguage';
import type { GetDeviceLanguage } from './types';

export const getDeviceLanguage: GetDeviceLanguage = () => chooseLanguage(navigator.languages);
