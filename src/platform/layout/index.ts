import { I18nManager } from 'react-native';
import type { Layout } from './types';

export const layout: Layout = {
  /** A device goes by its own language. */
  setLanguage: () => undefined,

  prepareStart: (isRTL) => {
    I18nManager.allowRTL(isRTL);
    I18nManager.forceRTL(isRTL);
  },
};
