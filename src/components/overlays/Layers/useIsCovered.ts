import { outsideQuestions } from '@/utils/outsideQuestions';
import { joinSubscriptions, useValue } from '@/utils/value';
import { findTopWindow, layers } from './layers';

const subscribe = joinSubscriptions(outsideQuestions.subscribe, layers.subscribe);

function isCovered(windowId?: string): boolean {
  const topWindow = findTopWindow(layers.get());
  return outsideQuestions.get() > 0 || (topWindow !== undefined && topWindow.id !== windowId);
}

/** Whether anything lies above the screens, but for the window of this id, that has to be answered or closed. */
export const useIsCovered = (windowId?: string): boolean => useValue({ get: () => isCovered(windowId), subscribe });
