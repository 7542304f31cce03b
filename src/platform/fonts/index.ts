import { isLoaded, loadAsync } from 'expo-font';
import type { Fonts } from './types';

export const fonts: Fonts = {
  load: (files) => loadAsync(files),
  isLoaded,
  toFontFamily: (name) => name,
};
