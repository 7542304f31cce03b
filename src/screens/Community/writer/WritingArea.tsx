import { type Ref, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { useBelowToasts } from '@/components/overlays/TRToast/useBelowToasts';
import type { WrittenPlace } from '@/modules/community/writing';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TRCommunityMessageWriter, type WriterHandle } from './TRCommunityMessageWriter';
import { TRCommunityTypingIndicator } from './TRCommunityTypingIndicator';
import { UploadedFiles } from './UploadedFiles';
import { useAttachments } from './useAttachments';

interface WritingAreaProps {
  writer: Ref<WriterHandle>;
  place: WrittenPlace;
  canPost: boolean;
  /** The messages are there, and none are being loaded. */
  isReady: boolean;
  autoFocus?: boolean;
  onSent: () => void;
}

/** Below the messages of a talk or thread: who types, and the way to write and attach. */
export function WritingArea({ writer, place, canPost, isReady, autoFocus, onSent }: WritingAreaProps) {
  const sheet = useRef<SheetHandle>(null);
  const { closeKeyboard } = useKeyboard();
  const { attachments, isUploading, isPicking, isComplete, sources, retry, remove } = useAttachments(place);
  const openSheet = () => {
    closeKeyboard();
    sheet.current?.show();
  };
  return (
    <View {...useBelowToasts()} style={styles.area}>
      <TRCommunityTypingIndicator talkId={place.talkId} />
      {canPost && (
        <TRCommunityMessageWriter
          ref={writer}
          place={place}
          canSend={isReady && isComplete}
          attachments={attachments}
          autoFocus={autoFocus}
          onSent={onSent}
          onPressPlusButton={openSheet}
          disabledPlusButton={isUploading}
        />
      )}
      <UploadedFiles files={attachments} isFilesLoading={isPicking} retry={retry} remove={remove} />
      <TRBottomSheetBox ref={sheet} inFront actions={sources} onClose={() => sheet.current?.hide()} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: {
    paddingHorizontal: Metrics.GRIDx2,
    paddingBottom: Metrics.GRIDx1,
    backgroundColor: defaultColors.foundations.background,
  },
});
