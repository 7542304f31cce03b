import type { FirstState } from '@/store/current';

export const pushTokenSelector = (state: FirstState): string | null => state.push.pushToken || null;
