import { outsideQuestions } from '@/utils/outsideQuestions';
import { joinSubscriptions, useValue } from '@/utils/value';
import { findTopWindow, layers } from './layers';

const cover = {
  get: (): boolean => outsideQuestions.get() > 0 || findTopWindow(layers.get()) !== undefined,
  subscribe: joinSubscriptions(outsideQuestions.subscribe, layers.subscribe),
};

/** Whether anything lies above the screens that has to be answered or closed. */
export const useIsCovered = (): boolean => useValue(cover);
