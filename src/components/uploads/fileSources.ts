import type { SheetAction } from '@/components/overlays/TRBottomSheetBox/types';
import { t } from '@/i18n/i18n';
import { VIDEO_DURATION_LIMIT } from '@/modules/media/constants';
import { getDocument, launchCamera, launchImageLibrary } from '@/modules/media/pickers';
import type { UploadFile } from '@/modules/media/types';
import { formatDocument, formatFile } from '@/modules/media/uploadFiles';
import { doNothing } from '@/utils/doNothing';

interface FileSourcesOptions {
  /** Of them no picture or film comes twice. */
  fileList: UploadFile[];
  /** The same for documents, where others count. */
  documentList?: UploadFile[];
  onPicked: (files: UploadFile[], isFromCamera: boolean) => void;
  /** Told when the way to pictures, films and the camera opens, and when it has brought something or nothing. */
  onBusy?: (isBusy: boolean) => void;
}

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

/** The ways to add files. */
export function createFileSources({
  fileList,
  documentList = fileList,
  onPicked,
  onBusy = doNothing,
}: FileSourcesOptions): SheetAction[] {
  const run = async (pick: () => Promise<UploadFile[]>, isFromCamera = false) => {
    const files = await pick();
    if (files.length > 0) onPicked(files, isFromCamera);
  };
  const runBusily = async (pick: () => Promise<UploadFile[]>, isFromCamera = false) => {
    onBusy(true);
    try {
      await run(pick, isFromCamera);
    } finally {
      onBusy(false);
    }
  };
  return [
    {
      title: t('select_a_file'),
      iconName: 'fa-solid fa-file',
      onPress: () =>
        run(async () => {
          const documents = await getDocument({ multiple: true, fileList: documentList, displayToastTop: true });
          return (documents ?? []).map(formatDocument);
        }),
    },
    {
      title: t('select_from_gallery'),
      iconName: 'fa-solid fa-image',
      onPress: () =>
        runBusily(async () => {
          const media = await launchImageLibrary({ ...LIBRARY, fileList }, LOCATION);
          return [media ?? []].flat().map(formatFile);
        }),
    },
    {
      title: t('take_photo_action_menu'),
      iconName: 'fa-solid fa-camera',
      onPress: () => runBusily(takePhoto, true),
    },
    {
      title: t('record_video_action_menu'),
      iconName: 'fa-solid fa-video',
      onPress: () => runBusily(recordVideo, true),
    },
  ];
}
