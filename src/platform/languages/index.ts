import { getLocales } from 'expo-localization';
import { chooseLanguage } from './chooseLanguage';
import type { GetDeviceLanguage } from './types';

export const getDeviceLanguage: GetDeviceLanguage = () =>
  chooseLanguage(getLocales().map(({ languageTag }) => languageTag));
