import { isConnectedSelector } from '@/modules/connection/selectors';
import { stepListOfflineSelectorByIdGenerator } from '@/modules/steps/selectors/offline';
import type { NavElement } from '@/modules/steps/types';
import { isSequentialSelector } from '@/modules/trainings/selectors';
import type { RootState } from '@/store/current';

/** Of the element that is open. */
export interface Place {
  trainingId: number;
  currentElemType: NavElement['type'];
  elemId: number;
  /** Opened from the downloads. */
  displayOnlyDownloadedContent?: boolean;
}

type DownloadedElement = Pick<NavElement, 'type' | 'elemId'> & Partial<NavElement>;

/**
 * The neighbours on the device. Nothing where Previous and Next lead through the whole course, as they always do from its
 * own page: in a fixed order an element that is passed over keeps the next ones locked, and the platform counts nothing
 * that is done there. Only without a network it cannot be helped.
 */
export function downloadedNeighboursGenerator(place: Place) {
  const { trainingId, currentElemType, elemId, displayOnlyDownloadedContent } = place;
  const downloadedSelector = stepListOfflineSelectorByIdGenerator(trainingId);

  return (state: RootState): { previous?: DownloadedElement; next?: DownloadedElement } | undefined => {
    if (!displayOnlyDownloadedContent) return undefined;
    if (isConnectedSelector(state) && isSequentialSelector(state, place)) return undefined;

    const downloaded: DownloadedElement[] = downloadedSelector(state);
    // A step and a classroom module can have the same id.
    const index = downloaded.findIndex((element) => element.type === currentElemType && element.elemId === elemId);
    // The element was opened while there was a network, or is no longer on the device.
    if (index === -1) return undefined;
    return { previous: downloaded[index - 1], next: downloaded[index + 1] };
  };
}
