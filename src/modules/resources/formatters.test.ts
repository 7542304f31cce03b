import type { ResourceAnswer } from './answers';
import { compareFilters, getDefaultFiltersValue, hasChosenFilters } from './filters';
import {
  compareContent,
  formatDownloadResourcesList,
  formatResourceContent,
  formatResourceDetailForContent,
  formatResourcesMigrated,
} from './formatters';
import type { OfflineResource, ResourceContent, ResourceFilterValue } from './types';

const answer = (id: number, type: ResourceAnswer['type'], more: Partial<ResourceAnswer> = {}): ResourceAnswer => ({
  id,
  type,
  title: 'Plan',
  ...more,
});

test('folders and files are told apart, and both keep their order', () => {
  const { foldersItems, filesItems, ...lists } = formatResourcesMigrated([
    answer(9, 'text', { canDownload: false }),
    answer(2, 'folder'),
    answer(3, 'video', { canDownload: false, createdAt: '2026-03-05 09:00:00' }),
    answer(1, 'folder', { nbFiles: 4, parentId: 2, logoUrl: 'a.png' }),
  ]);
  expect(lists).toEqual({ foldersList: [2, 1], filesList: [9, 3], numberOfFiles: 2, numberOfFolders: 2 });
  expect(foldersItems).toMatchObject({
    1: { nbChildrenResources: 4, parentId: 2, imageUrl: 'a.png' },
    2: { nbChildrenResources: 0, parentId: 0, imageUrl: '', creationDate: '' },
  });
  // A text can always be kept.
  expect(filesItems).toMatchObject({ 9: { canDownload: true }, 3: { canDownload: false } });
  expect(filesItems[3]?.creationDate).toMatch(/^05\/03\/2026, \d\dh\d\d$/);
});

test.each<[string, Partial<ResourceFilterValue>, [boolean, boolean]]>([
  ['nothing', {}, [false, false]],
  ['the defaults', getDefaultFiltersValue(), [false, false]],
  ['a search', { ...getDefaultFiltersValue(), search: 'fire' }, [true, false]],
  ['a kind', { types: ['text'] }, [true, true]],
  ['a day', { lastUpdate: { from: new Date(), to: '' } }, [true, true]],
])('a request and a screen take %s for filters or not', (_, value, outcome) => {
  expect([compareFilters(value), hasChosenFilters(value)]).toEqual(outcome);
});

const content = (kind: string, more = {}): ResourceContent =>
  formatResourceContent(
    formatResourceDetailForContent(
      { id: 7, title: '', type: 'text', downloadable: true },
      { id: 907, url: 'https://acme.example/a.mp4?key=1', extension: 'mp4', content: '<p>', ...more },
    ),
    kind,
  );

test('a content has the id of its resource, and the shape of its kind', () => {
  expect(content('video')).toMatchObject({ id: 7, resourceType: 'video', type: 'upload', allowdownload: 1 });
  expect(content('document', { boxId: 3 })).toMatchObject({ id: 7, boxid: 3, documentType: 'upload', uuid: null });
  expect(content('iframe')).toEqual({ id: 7, resourceType: 'iframe', url: 'https://acme.example/a.mp4?key=1' });
  expect(content('folder')).toEqual({ id: 7, resourceType: 'text', content: '<p>' });
});

test.each([
  ['video', { url: 'https://acme.example/a.mp4?key=2' }, false],
  ['video', { url: 'https://acme.example/b.mp4?key=1' }, true],
  ['video', { extension: 'mov' }, true],
  ['document', { extension: 'mov' }, false],
  ['document', { boxId: 4 }, true],
  ['text', { content: '<p>' }, false],
  ['text', { content: '<b>' }, true],
  ['text', { content: '<a href="https://acme.example/?id=2">' }, true],
  ['iframe', { url: 'https://acme.example/b' }, false],
])('the copy of a %s is compared with %j', (kind, change, isOutdated) => {
  expect(compareContent({ content: content(kind) }, content(kind, change))).toBe(isOutdated);
});

const kept = (title: string, type: OfflineResource['type'], creationDate: string, updateDate = '') => ({
  title,
  type,
  creationDate,
  updateDate,
});

const KEPT = [
  kept('éclair', 'video', '05/03/2026, 09h00'),
  kept('Zoo', 'text', '05/03/2026، 09:00'),
  kept('Eagle', 'text', '01/01/2020, 00h00', '05/03/2026, 09h01'),
  kept('apple', 'document', '04/03/2026, 23h59'),
];

test.each<[Partial<ResourceFilterValue>, string[]]>([
  [{}, ['apple', 'Eagle', 'éclair', 'Zoo']],
  [{ types: ['text', 'document'] }, ['apple', 'Eagle', 'Zoo']],
  [{ lastUpdate: { from: new Date(2026, 2, 5, 9), to: '' } }, ['Eagle']],
  [{ lastUpdate: { from: '2026-03-04 23:59:59', to: '2026-03-05 09:01:00' } }, ['éclair', 'Zoo']],
  [{ types: ['text'], lastUpdate: { from: '', to: '2026-03-05' } }, []],
])('what is kept passes %j', (filters, titles) => {
  expect(formatDownloadResourcesList(KEPT, filters).map(({ title }) => title)).toEqual(titles);
});
