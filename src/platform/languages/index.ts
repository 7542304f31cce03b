import { getLocales } from 'expo-localization';
import type { GetDeviceLanguage } from './types';

/** Both ways of writing Norwegian. */
const NORWEGIAN = /^n[bn](?=-|$)/;

export const getDeviceLanguage: GetDeviceLanguage = () =>
  getLocales()
    .map(({ languageTag }) => languageTag)
    // "kok-IN" is Konkani, not Korean.
    .find((tag) => /^[a-z]{2}(?:-|$)/i.test(tag))
    ?.replace(NORWEGIAN, 'no');
