import type { IsPageTranslated } from './types';

export const isPageTranslated: IsPageTranslated = () => false;
