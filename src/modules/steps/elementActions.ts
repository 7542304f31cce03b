import { createAction } from '@reduxjs/toolkit';
import type { NavElement } from './types';

/** From the element that is shown now, among all of the course or only among those on the device. */
const prepare = (
  currentElemType: NavElement['type'],
  elemId: number,
  trainingId: number,
  displayOnlyDownloadedContent?: boolean,
) => ({ payload: { trainingId, currentElemType, elemId, displayOnlyDownloadedContent } });

export const goToNextElement = createAction('GO_TO_NEXT_ELEMENT', prepare);
export const goToPreviousElement = createAction('GO_TO_PREVIOUS_ELEMENT', prepare);
