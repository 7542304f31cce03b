import { ResourceType } from '@/modules/resources/constants';
import type { ResourceListItem } from '@/modules/resources/types';

/** Whether a file is offered to be kept on the device. Web pages have nothing that could be. */
export const canBeKept = ({ type, canDownload }: Pick<ResourceListItem, 'type' | 'canDownload'>): boolean =>
  canDownload === true && type !== ResourceType.iframe;
