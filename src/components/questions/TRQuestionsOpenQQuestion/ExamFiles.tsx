import { useRef } from 'react';
import { Keyboard } from 'react-native';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { t } from '@/i18n/i18n';
import {
  DOCUMENT_TYPE_DOCUMENT,
  DOCUMENT_TYPE_VIDEO,
  VIDEO_RECORDING_MAX_DURATION,
} from '@/modules/questions/constants';
import type { AttachmentKind, Attachments, ExamAttachment } from '@/modules/questions/types';
import { decodeName } from '@/utils/decodeName';
import { TRFileUpload } from '../TRFileUpload/TRFileUpload';

export type VideoSource = 'library' | 'camera';

export interface ExamFilesProps {
  attachments: Attachments;
  /** Percent, while the document goes up. */
  documentProgress?: number;
  onPickVideo: (source: VideoSource) => void;
  onPickDocument: () => void;
  onOpen: (attachment: ExamAttachment) => void;
  onClear: (kind: AttachmentKind) => void;
}

/** Picked files know how the learner calls them. */
const getName = ({ isDone, name, fileName = '' }: ExamAttachment): string | null =>
  isDone ? name || decodeName(fileName) : null;

/** A film and a document can go with the text. */
export function ExamFiles({
  attachments: { video = {}, document = {} },
  documentProgress,
  onPickVideo,
  onPickDocument,
  onOpen,
  onClear,
}: ExamFilesProps) {
  const sheet = useRef<SheetHandle>(null);
  const chooseVideo = () => {
    Keyboard.dismiss();
    sheet.current?.show();
  };
  return (
    <>
      <TRFileUpload
        icon="fa-solid fa-video"
        placeholderText={t('upload_video_min_time', { nbMin: VIDEO_RECORDING_MAX_DURATION })}
        value={getName(video)}
        isLoading={video.isLoading}
        onPress={() => (video.isDone ? onOpen(video) : chooseVideo())}
        onDelete={() => onClear(DOCUMENT_TYPE_VIDEO)}
        testID="exam-video"
      />
      <TRFileUpload
        icon="fa-solid fa-file"
        placeholderText={t('upload_document')}
        value={getName(document)}
        isLoading={document.isLoading}
        progress={documentProgress}
        onPress={() => (document.isDone ? onOpen(document) : onPickDocument())}
        onDelete={() => onClear(DOCUMENT_TYPE_DOCUMENT)}
        testID="exam-document"
      />
      <TRBottomSheetBox
        ref={sheet}
        inFront
        actions={[
          { title: t('select_from_gallery'), iconName: 'fa-solid fa-image', onPress: () => onPickVideo('library') },
          {
            title: t('record_video_action_menu'),
            iconName: 'fa-solid fa-camera',
            onPress: () => onPickVideo('camera'),
          },
        ]}
      />
    </>
  );
}
