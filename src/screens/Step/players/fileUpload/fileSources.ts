import type { SheetAction } from '@/components/overlays/TRBottomSheetBox/types';
import { t } from '@/i18n/i18n';
import { VIDEO_DURATION_LIMIT } from '@/modules/media/constants';
import { getDocument, launchCamera, launchImageLibrary } from '@/modules/media/pickers';
import type { UploadFile } from '@/modules/media/types';
import { formatDocument, formatFile } from '@/modules/media/uploadFiles';

/** What the permission requests are counted under. */
const LOCATION = 'community_talk';

const LIBRARY = {
  mediaType: 'mixed',
  selectionLimit: 0,
  durationLimit: VIDEO_DURATION_LIMIT,
  displayError: true,
  displayToastTop: true,
} as const;

async function takePhoto(): Promise<UploadFile[]> {
  const photo = await launchCamera({ mediaType: 'photo', displayError: true }, LOCATION);
  return photo ? [formatFile({ ...photo, type: 'image' })] : [];
}

async function recordVideo(): Promise<UploadFile[]> {
  const options = { mediaType: 'video', durationLimit: VIDEO_DURATION_LIMIT, displayError: true } as const;
  const video = await launchCamera(options, LOCATION);
  return video ? [formatFile({ ...video, type: 'video' })] : [];
}

/** The ways to add files. None that was picked before comes twice. */
export function createFileSources(fileList: UploadFile[], onPicked: (files: UploadFile[]) => void): SheetAction[] {
  const run = (pick: () => Promise<UploadFile[]>) => async () => {
    const files = await pick();
    if (files.length > 0) onPicked(files);
  };
  return [
    {
      title: t('select_a_file'),
      iconName: 'fa-solid fa-file',
      onPress: run(async () => {
        const documents = await getDocument({ multiple: true, fileList, displayToastTop: true });
        return (documents ?? []).map(formatDocument);
      }),
    },
    {
      title: t('select_from_gallery'),
      iconName: 'fa-solid fa-image',
      onPress: run(async () => {
        const media = await launchImageLibrary({ ...LIBRARY, fileList }, LOCATION);
        return [media ?? []].flat().map(formatFile);
      }),
    },
    { title: t('take_photo_action_menu'), iconName: 'fa-solid fa-camera', onPress: run(takePhoto) },
    { title: t('record_video_action_menu'), iconName: 'fa-solid fa-video', onPress: run(recordVideo) },
  ];
}
