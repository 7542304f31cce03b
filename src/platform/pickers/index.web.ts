import { addPickedFile } from '@/platform/files/pickedFiles';
import { openFilm } from '@/platform/video/openFilm';
import { create } from '@/web/pageWindow';
import { openCameraWindow } from './cameraWindow';
import type { PickedAsset, Pickers } from './types';

const ACCEPTED = { photo: 'image/*', video: 'video/*', mixed: 'image/*,video/*' };

/** The browser's own window for files. Without a press it stays closed, and says nothing. */
function chooseFiles(accept: string, isMultiple: boolean): Promise<File[] | undefined> {
  if (navigator.userActivation?.isActive === false) {
    return Promise.reject(new Error('Files can only be chosen soon after a press'));
  }
  const input = create('input', { type: 'file', accept, multiple: isMultiple ? '' : undefined, hidden: '' });
  return new Promise<File[] | undefined>((resolve) => {
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve(undefined));
    // Safari forgets one that stands nowhere in the page.
    document.body.append(input);
    input.click();
  }).finally(() => input.remove());
}

const toAsset = (file: File): PickedAsset => ({
  uri: addPickedFile(file),
  name: file.name,
  size: file.size,
  mimeType: file.type || undefined,
});

/** Nothing for one that the browser cannot play. */
async function readDuration(uri: string): Promise<number | undefined> {
  const closing = new AbortController();
  const video = create('video', { preload: 'metadata' });
  const isOpen = await openFilm(video, uri, closing.signal);
  const { duration } = video;
  closing.abort();
  return isOpen && Number.isFinite(duration) ? duration : undefined;
}

async function toMediaAsset(file: File): Promise<PickedAsset> {
  const asset = toAsset(file);
  return file.type.startsWith('video') ? { ...asset, duration: await readDuration(asset.uri) } : asset;
}

export const pickers: Pickers = {
  pickDocuments: async ({ types, multiple }) => (await chooseFiles(types.join(), multiple))?.map(toAsset),
  pickFromLibrary: async ({ mediaType, selectionLimit }) => {
    const files = await chooseFiles(ACCEPTED[mediaType], selectionLimit !== 1);
    return files && Promise.all(files.map(toMediaAsset));
  },
  openCamera: async ({ mediaType, durationLimit }) => {
    const shot = await openCameraWindow(mediaType !== 'photo', durationLimit);
    return shot && [{ ...toAsset(shot.file), duration: shot.duration }];
  },
};
