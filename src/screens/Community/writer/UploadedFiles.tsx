import { ScrollView, StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { PickedFile } from '@/components/uploads/PickedFile/PickedFile';
import type { Attachment } from '@/modules/community/attachments';
import { Metrics } from '@/theme/Metrics';

interface UploadedFilesProps {
  files: Attachment[];
  /** A picker is open. */
  isFilesLoading: boolean;
  retry: (file: Attachment) => void;
  remove: (fileName: string) => void;
}

/** Below the writer: what goes with the message, and how far each file is. */
export function UploadedFiles({ files, isFilesLoading, retry, remove }: UploadedFilesProps) {
  if (files.length === 0) return isFilesLoading && <TRLoader />;
  return (
    <View style={styles.strip} testID="community-files">
      <ScrollView contentContainerStyle={styles.files} keyboardShouldPersistTaps="handled">
        {files.map((file) => (
          <PickedFile
            key={file.fileName}
            file={file}
            hasFailed={!file.status}
            onRetry={() => retry(file)}
            onRemove={() => remove(file.fileName)}
          />
        ))}
      </ScrollView>
      <TROverlayLoader show={isFilesLoading} noOverlay />
    </View>
  );
}

const styles = StyleSheet.create({
  // Beyond it the files scroll.
  strip: { maxHeight: 200, marginTop: Metrics.GRIDx1 },
  files: { gap: Metrics.GRIDx1 },
});
