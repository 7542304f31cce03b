import { UploadType } from '@/modules/steps/constants';
import { stripQueryString } from '@/utils/addresses';
import { type DateValue, fromDeviceClock, toClock } from '@/utils/clockTime';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import type { FolderPage } from './actions';
import type { FolderAnswer, RecentlyViewedAnswer, ResourceAnswer, ResourceContentAnswer } from './answers';
import { ResourceType } from './constants';
import type {
  OfflineResource,
  RecentlyViewedResource,
  ResourceContent,
  ResourceFile,
  ResourceFilterValue,
  ResourceFolder,
} from './types';

// Folders and their files.

const toFile = ({ id, title, type, canDownload, ...answer }: ResourceAnswer): ResourceFile => ({
  id,
  title,
  type,
  creationDate: TimeHelper.formatUtcToLocalDate(answer.createdAt),
  updateDate: TimeHelper.formatUtcToLocalDate(answer.updatedAt),
  userName: answer.creator?.username ?? '',
  imageUrl: answer.logoUrl ?? '',
  parentId: answer.parentId ?? 0,
  // A text can always be kept on the device.
  canDownload: Boolean(canDownload) || type === ResourceType.text,
});

const toFolder = (answer: ResourceAnswer): ResourceFolder => ({
  ...toFile(answer),
  canDownload: answer.canDownload,
  nbChildrenResources: answer.nbFiles ?? 0,
});

const byId = <Item extends { id: number }>(items: Item[]): Record<number, Item> =>
  Object.fromEntries(items.map((item) => [item.id, item]));

const idsOf = (items: { id: number }[]): number[] => items.map(({ id }) => id);

export function formatResourcesMigrated(data: FolderAnswer['data']) {
  const folders = (data ?? []).filter(({ type }) => type === ResourceType.folder).map(toFolder);
  const files = (data ?? []).filter(({ type }) => type !== ResourceType.folder).map(toFile);
  return {
    foldersList: idsOf(folders),
    foldersItems: byId(folders),
    filesList: idsOf(files),
    filesItems: byId(files),
    numberOfFiles: files.length,
    numberOfFolders: folders.length,
  };
}

export const formatFolderPage = (parentId: number, answer: FolderAnswer): FolderPage => ({
  parentId,
  ...formatResourcesMigrated(answer.data),
  page: answer.page ?? 1,
  nbPages: answer.nbPages ?? 1,
  nbResults: answer.nbResults ?? 0,
  limitExceeded: answer.limitExceeded ?? false,
});

const toViewed = ({ title, type, createdAt, logoUrl, user }: RecentlyViewedAnswer): RecentlyViewedResource => ({
  title,
  type,
  creationDate: TimeHelper.formatUtcToLocalDate(createdAt),
  userName: user?.username || null,
  imageUrl: logoUrl,
});

export const formatRecentlyViewedResourcesMigrated = (answer: RecentlyViewedAnswer[]) => ({
  list: idsOf(answer),
  items: Object.fromEntries(answer.map((viewed) => [viewed.id, toViewed(viewed)])),
});

const toDay = (date: DateValue): string => TimeHelper.formatDate(date, GlobalDateFormats.mysqldate);

/** What a folder is asked for by. Only what was chosen. */
export function formatFilters({ search, types, lastUpdate }: Partial<ResourceFilterValue>) {
  const { from, to } = lastUpdate ?? {};
  const createdAt = { ...(from && { startDate: toDay(from) }), ...(to && { endDate: toDay(to) }) };
  return {
    ...(search && { search }),
    ...((from || to) && { createdAt }),
    ...(types?.length && { type: types }),
  };
}

// The content of a file.

type Content = NonNullable<ResourceContentAnswer['content']>;

export const formatResourceDetailForContent = (
  { id, title, type, downloadable }: ResourceContentAnswer,
  content: Content,
) => ({
  resourceId: id,
  resourceTitle: title,
  resourceType: type,
  type: content.type || UploadType.Upload,
  allowdownload: downloadable ? (1 as const) : (0 as const),
  url: content.url || '',
  boxid: content.boxId ?? null,
  uuid: null,
  content: content.content,
  extension: content.extension,
});

type ResourceDetail = ReturnType<typeof formatResourceDetailForContent>;

/** What the players of a kind read. Unknown kinds are shown as texts. */
export function formatResourceContent(detail: ResourceDetail, kind: string): ResourceContent {
  const { resourceId: id, type, url, extension, allowdownload, boxid, uuid, content } = detail;
  switch (kind) {
    case ResourceType.video:
      return { id, resourceType: kind, allowdownload, extension, type, url };
    case ResourceType.iframe:
      return { id, resourceType: kind, url };
    case ResourceType.document:
      return { id, resourceType: kind, extension, url, boxid, type, uuid, allowdownload, documentType: type };
    default:
      return { id, resourceType: ResourceType.text, content };
  }
}

/** Without the query, which may be a new signature each time. */
const isSameFile = (a: { url: string }, b: { url: string }) => stripQueryString(a.url) === stripQueryString(b.url);

/** The same for the pictures and films of a text. */
const withoutQueries = (html?: string | null): string =>
  ['img', 'video']
    .flatMap((tag) => HtmlHelper.getSrcsFromHtmlTag(html ?? '', tag))
    .filter((source) => source.startsWith('http'))
    .reduce((text, source) => text.replaceAll(source, stripQueryString(source)), html ?? '');

/** Whether the copy on the device is out of date. */
export function compareContent({ content: kept }: Pick<OfflineResource, 'content'>, fresh: ResourceContent): boolean {
  if (kept.resourceType === 'text')
    return fresh.resourceType === 'text' && withoutQueries(kept.content) !== withoutQueries(fresh.content);
  if (kept.resourceType === 'video' && fresh.resourceType === 'video')
    return !isSameFile(kept, fresh) || kept.extension !== fresh.extension;
  if (kept.resourceType === 'document' && fresh.resourceType === 'document')
    return !isSameFile(kept, fresh) || kept.boxid !== fresh.boxid;
  return false;
}

// What is kept on the device.

let collator: Intl.Collator | undefined;

/** Created once, by whoever has something to sort: a collator costs more than many comparisons. */
function compare(one: string, other: string): number {
  collator ??= new Intl.Collator();
  return collator.compare(one, other);
}

/** Languages write day, month, year, hour and minute in this order, and what they like in between. */
function readDate(text: string): number {
  const [day = 0, month = 1, year = 0, hour = 0, minute = 0] = (text.match(/\d+/g) ?? []).map(Number);
  return new Date(year, month - 1, day, hour, minute).getTime();
}

const toTime = (bound: Date | string): number => fromDeviceClock(toClock(bound)).valueOf();

/** Both ends are out of the range. */
function isWithin({ from, to }: Partial<ResourceFilterValue['lastUpdate']> = {}) {
  const start = from ? toTime(from) : Number.NEGATIVE_INFINITY;
  const end = to ? toTime(to) : Number.POSITIVE_INFINITY;
  return ({ updateDate, creationDate }: Pick<OfflineResource, 'updateDate' | 'creationDate'>): boolean => {
    if (!from && !to) return true;
    const date = readDate(updateDate || creationDate);
    return date > start && date < end;
  };
}

/** Those that pass the filters, by their titles. */
export function formatDownloadResourcesList<
  Resource extends Pick<OfflineResource, 'title' | 'type' | 'updateDate' | 'creationDate'>,
>(
  resources: readonly Resource[] | undefined,
  { types = [], lastUpdate }: Partial<Pick<ResourceFilterValue, 'types' | 'lastUpdate'>>,
): Resource[] {
  const isDated = isWithin(lastUpdate);
  return (resources ?? [])
    .filter((resource) => (types.length === 0 || types.includes(resource.type)) && isDated(resource))
    .sort((a, b) => compare(a.title, b.title));
}
