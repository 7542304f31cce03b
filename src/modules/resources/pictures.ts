import { getStepIllustration } from '@/modules/steps/pictures';
import type { PackagedPicture } from '@/platform/pictures/types';
import { ResourceType } from './constants';

const KINDS: readonly string[] = [ResourceType.text, ResourceType.video, ResourceType.document, ResourceType.iframe];

/** Of a kind of file. Folders have pictures of their own. */
export const getFileIllustration = (type: string): PackagedPicture | undefined =>
  KINDS.includes(type) ? getStepIllustration(type) : undefined;
