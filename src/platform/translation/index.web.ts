import type { IsPageTranslated } from './types';

export const isPageTranslated: IsPageTranslated = () =>
  document.documentElement.matches('.translated-ltr, .translated-rtl');
