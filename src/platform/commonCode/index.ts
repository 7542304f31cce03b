import { i18n } from '@/i18n/i18n';
import type { CommonCode } from './types';

/** A device has all code from the start. */
export const commonCode: CommonCode = {
  loadFirst: i18n.loadWhole,
  load: i18n.loadWhole,
  prefetch: () => undefined,
  isReplaced: async () => false,
};
