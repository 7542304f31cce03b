import type { ResourceType } from './types';

type Text = string | null | undefined;

/** A folder or a file. Dates are in UTC. */
export interface ResourceAnswer {
  id: number;
  type: ResourceType;
  title: string;
  createdAt?: Text;
  updatedAt?: Text;
  logoUrl?: Text;
  creator?: { username?: Text } | null;
  parentId?: number | null;
  /** Of a folder: how many resources it holds. */
  nbFiles?: number | null;
  canDownload?: boolean;
}

export interface FolderAnswer {
  data?: ResourceAnswer[] | null;
  page?: number;
  nbPages?: number;
  nbResults?: number;
  limitExceeded?: boolean;
}

export interface RecentlyViewedAnswer extends Pick<ResourceAnswer, 'id' | 'title' | 'type' | 'createdAt' | 'logoUrl'> {
  user?: { username?: Text } | null;
}

export interface ResourceContentAnswer extends Pick<ResourceAnswer, 'id' | 'title' | 'type'> {
  downloadable?: boolean;
  content?: {
    id: number;
    /** "upload" for a file of the platform's own. */
    type?: Text;
    url?: Text;
    boxId?: number | string | null;
    /** HTML of a text. */
    content?: Text;
    /** Without the dot. */
    extension?: Text;
  } | null;
}

/** Of those that were asked for, the ones that the learner may still have. */
export type AvailableResourcesAnswer = Pick<ResourceAnswer, 'id' | 'title'>[];
