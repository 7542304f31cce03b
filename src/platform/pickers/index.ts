import { getDocumentAsync } from 'expo-document-picker';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  VideoExportPreset,
} from 'expo-image-picker';
import { Milliseconds } from '@/utils/durations';
import type { MediaRequest, PickedAsset, Pickers } from './types';

const MEDIA_TYPES: Record<MediaRequest['mediaType'], ImagePickerOptions['mediaTypes']> = {
  photo: ['images'],
  video: ['videos'],
  mixed: ['images', 'videos'],
};

const toOptions = ({ mediaType, durationLimit = 0 }: MediaRequest): ImagePickerOptions => ({
  mediaTypes: MEDIA_TYPES[mediaType],
  videoMaxDuration: durationLimit,
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  // Films that were not made as MP4 become so.
  videoExportPreset: VideoExportPreset.HighestQuality,
});

const toAsset = ({ uri, fileName, fileSize, mimeType, duration }: ImagePickerAsset): PickedAsset => ({
  uri,
  // iOS has none for what the camera has just made.
  name: fileName || uri.slice(uri.lastIndexOf('/') + 1),
  size: fileSize,
  mimeType,
  duration: duration ? duration / Milliseconds.second : undefined,
});

const toAssets = ({ assets }: ImagePickerResult): PickedAsset[] | undefined => assets?.map(toAsset);

export const pickers: Pickers = {
  pickDocuments: async ({ types, multiple }) => {
    const { assets } = await getDocumentAsync({ type: types, multiple });
    return assets ?? undefined;
  },
  pickFromLibrary: async ({ selectionLimit, ...request }) =>
    toAssets(
      await launchImageLibraryAsync({
        ...toOptions(request),
        allowsMultipleSelection: selectionLimit !== 1,
        selectionLimit,
        orderedSelection: true,
      }),
    ),
  openCamera: async (request) => toAssets(await launchCameraAsync(toOptions(request))),
};
