import type { ResourceType as Types } from './constants';

export type ResourceType = (typeof Types)[keyof typeof Types];

/** A folder or a file of the library. Dates are as the learner reads them. */
interface LibraryRecord {
  id: number;
  title: string;
  type: ResourceType;
  creationDate: string;
  updateDate: string;
  /** Who has put it there. */
  userName: string;
  /** Empty without a picture. */
  imageUrl: string;
  /** The folder around it. */
  parentId: number;
  canDownload?: boolean;
}

export interface ResourceFolder extends LibraryRecord {
  nbChildrenResources: number;
}

export type ResourceFile = LibraryRecord;

/** Its id is its key. */
export interface RecentlyViewedResource {
  title: string;
  type: ResourceType;
  creationDate: string;
  userName: string | null;
  imageUrl?: string | null;
  /** The platform does not tell. */
  canDownload?: boolean;
}

interface TextResource {
  resourceType: 'text';
  /** HTML. */
  content?: string | null;
}

interface FileResource {
  /** "upload" for a file of the platform's own. */
  type: string;
  url: string;
  extension?: string | null;
  allowdownload: 0 | 1;
  /** The copy on the device, below the app's folder. */
  systemUri?: string;
}

interface VideoResource extends FileResource {
  resourceType: 'video';
}

interface IframeResource {
  resourceType: 'iframe';
  url: string;
}

interface DocumentResource extends FileResource {
  resourceType: 'document';
  documentType: string;
  boxid: number | string | null;
  uuid: null;
}

/** What the players show. The id is the resource's. */
export type ResourceContent = { id: number } & (TextResource | VideoResource | IframeResource | DocumentResource);

/** A file as lists show it. */
export interface ResourceListItem {
  id: number;
  title: string;
  type: ResourceType;
  creationDate: string;
  userName: string | null;
  imageUrl: string;
  canDownload?: boolean;
}

export type ResourceFolderListItem = Pick<
  ResourceFolder,
  'id' | 'title' | 'type' | 'creationDate' | 'updateDate' | 'imageUrl' | 'nbChildrenResources'
>;

/** One that the learner keeps on the device. */
export interface OfflineResource extends ResourceListItem {
  updateDate?: string;
  content: ResourceContent;
  /** Whether the platform still has it for the learner. */
  isAccessible: boolean;
}

/** What a folder holds, as far as it was loaded with the filters of that time. */
export interface ResourceTreeEntry {
  folders: number[];
  files: number[];
  /** The last one that is there. */
  page: number;
  /** Summed up page by page, as is that of folders. */
  numberOfFiles: number | null;
  numberOfFolders: number | null;
  nbPages: number | null;
  nbResults: number | null;
  limitExceeded: boolean;
  /** What it was found by. */
  filters?: Partial<ResourceFilterValue>;
}

/** The empty text is no date. */
type DateChoice = Date | string;

export interface ResourceFilterValue {
  search: string;
  types: ResourceType[];
  lastUpdate: { from: DateChoice; to: DateChoice };
}

/** Under its translated name. */
export interface ResourceTypeOption {
  id: ResourceType;
  name: string;
}

/** For the dialogs: what can be chosen, and what is. */
export interface ResourceFiltersDescriptor {
  types: { value: ResourceType[]; options: ResourceTypeOption[] };
  lastUpdate: { value: ResourceFilterValue['lastUpdate'] };
  /** The downloads have no search. */
  search?: string;
}

type ById<Value> = Record<number, Value | undefined>;

export interface ResourcesState {
  recentlyViewed: { items: ById<RecentlyViewedResource> /** Newest first. */; list: number[] };
  folders: { items: ById<ResourceFolder>; list: number[] };
  files: { items: ById<ResourceFile>; list: number[] };
  /** By folder. */
  tree: ById<ResourceTreeEntry>;
  offlineItems: ById<OfflineResource>;
  /** Whether the last folder was asked for with filters. */
  hasFilters: boolean;
  /** Empty before the first one. */
  currentResource: ResourceContent | Record<string, never>;
  selectedFilters?: Partial<ResourceFilterValue>;
}
