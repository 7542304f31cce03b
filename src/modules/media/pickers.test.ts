import { keepFlag } from '@/modules/featureFlags/flagCache';
import { pickers } from '@/platform/pickers';
import type { PickedAsset } from '@/platform/pickers/types';
import { convertToJpeg } from '@/platform/pictures/convertToJpeg';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getDocument, launchCamera, launchImageLibrary } from './pickers';
import { formatDocument } from './uploadFiles';

jest.mock('@/platform/pickers', () => ({
  pickers: { pickDocuments: jest.fn(), pickFromLibrary: jest.fn(), openCamera: jest.fn() },
}));
jest.mock('@/platform/pictures/convertToJpeg', () => ({ convertToJpeg: jest.fn(async () => 'blob:converted') }));
jest.mock('@/services/permissions', () => ({
  requestImageLibraryPermission: async () => true,
  requestCameraWithLibraryPermission: async () => true,
  requestRecordVideoPermission: async () => true,
}));

const MB = 1_000_000;

let toasts: string[] = [];
beforeEach(() => {
  toasts = [];
  return ToastsService.connect({
    show: ({ message, position }) => toasts.push(`${position}: ${message}`),
    hide: () => {},
  });
});

const toAsset = (asset: Partial<PickedAsset> & { name: string }): PickedAsset => ({
  uri: `blob:${asset.name}`,
  ...asset,
});
const listOf = (...names: string[]) => names.map((name) => formatDocument({ uri: '', name }));

test.each<[picked: Partial<PickedAsset> & { name: string }, toast: string]>([
  [{ name: 'notes.TXT' }, ''],
  [{ name: 'Report #2.pdf' }, ''],
  [{ name: 'an.pdf' }, ''],
  [{ name: 'photo.jpg' }, 'The file has an invalid extension'],
  [{ name: 'pdf' }, 'The file has an invalid extension'],
  [{ name: 'large.pdf', size: 500 * MB }, ''],
  // Its size is told first.
  [{ name: 'plan.pdf', size: 600 * MB }, 'Your file is too big. Max: 500MB'],
  [{ name: 'plan.pdf' }, 'A duplicate file was selected'],
])('as a document, %p gives %p', async (picked, toast) => {
  jest.mocked(pickers.pickDocuments).mockResolvedValue([toAsset(picked)]);
  const documents = await getDocument({ fileList: listOf('plan.pdf'), displayToastTop: true });
  expect(documents).toEqual(toast ? [] : [{ uri: `blob:${picked.name}`, name: picked.name, type: 'document' }]);
  expect(toasts).toEqual(toast ? [`top: ${toast}`] : []);
});

const TOO_LARGE = 'Media is too large. Try uploading a picture or video below 15 MB';
const TOO_LONG = 'Video is too long. Upload a video that is less than 300 seconds long';

test.each<[picked: Partial<PickedAsset> & { name: string }, expected: string]>([
  [{ name: 'a.png', mimeType: 'image/png', size: 15 * MB }, 'image a.png'],
  [{ name: 'a.png', mimeType: 'image/png', size: 16 * MB }, TOO_LARGE],
  [{ name: 'a.mp4', mimeType: 'video/mp4', size: 400 * MB, duration: 300 }, 'video a.mp4'],
  [{ name: 'a.mp4', mimeType: 'video/mp4', duration: 301 }, TOO_LONG],
  [{ name: 'old.mp4', mimeType: 'video/mp4', duration: 301 }, 'A duplicate file was selected'],
  [{ name: 'IMG_7.HEIC', mimeType: 'image/heic' }, 'image IMG_7.jpg'],
  // Browsers know neither the type of the one nor that of the other.
  [{ name: 'IMG_7.HEIC' }, 'image IMG_7.jpg'],
  [{ name: 'a.mkv' }, 'video a.mkv'],
])('from the library, %p gives %p', async (picked, expected) => {
  jest.mocked(pickers.pickFromLibrary).mockResolvedValue([toAsset(picked)]);
  const media = await launchImageLibrary({ mediaType: 'mixed', durationLimit: 300, fileList: listOf('old.mp4') });
  const taken = [media ?? []].flat().map(({ type, fileName }) => `${type} ${fileName}`);
  expect([...taken, ...toasts]).toEqual([taken.length > 0 ? expected : `bottom: ${expected}`]);
});

test('of several, converted pictures come last, and one that cannot be converted goes as it is', async () => {
  jest.mocked(convertToJpeg).mockRejectedValueOnce(new Error('broken'));
  const names = ['broken.heic', 'a.heic', 'b.png', 'old.png', 'old.png'];
  jest.mocked(pickers.pickFromLibrary).mockResolvedValue(names.map((name) => toAsset({ name })));
  expect(await launchImageLibrary({ mediaType: 'photo', selectionLimit: 0, fileList: listOf('old.png') })).toEqual([
    { uri: 'blob:b.png', type: 'image', fileName: 'b.png' },
    { uri: 'blob:broken.heic', type: 'image', fileName: 'broken.heic' },
    { uri: 'blob:converted', type: 'image', fileName: 'a.jpg' },
  ]);
  expect(toasts).toEqual(['bottom: A duplicate file was selected']);
});

test('a company sets limits of its own, and the others stay', async () => {
  keepFlag('mobFileUploadMaxSize', { active: true, value: { images: 25 } });
  const [picture, film] = [
    { name: 'a.png', size: 25 * MB },
    { name: 'a.mp4', size: 501 * MB },
  ].map(toAsset);
  jest.mocked(pickers.pickFromLibrary).mockResolvedValue([picture, film].flatMap((asset) => asset ?? []));
  expect(await launchImageLibrary({ mediaType: 'mixed' })).toMatchObject({ fileName: 'a.png' });
  expect(toasts).toEqual([expect.stringContaining('below 500 MB')]);
});

test.each([
  [true, ['bottom: Something went wrong, please try again later']],
  [false, []],
])('a camera that fails gives nothing, and the caller decides whether that is told: %p', async (displayError, told) => {
  jest.mocked(pickers.openCamera).mockRejectedValue(new Error('in use'));
  expect(await launchCamera({ mediaType: 'photo', displayError })).toBeNull();
  expect(toasts).toEqual(told);
});

test('a film that the camera has just made is kept, however long it is', async () => {
  jest.mocked(pickers.openCamera).mockResolvedValue([toAsset({ name: 'a.mp4', duration: 310 })]);
  expect(await launchCamera({ mediaType: 'video', durationLimit: 300 })).toMatchObject({ fileName: 'a.mp4' });
  expect(toasts).toEqual([]);
});
