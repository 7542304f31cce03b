import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS } from '@/modules/steps/constants';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/** Stands where no file has been sent yet. */
export function ImportFileButton({ onPressFile }: { onPressFile: () => void }) {
  const { primary } = useCustomizationColors();
  const isUploading = useLocalFlag(FLAGS.FILES_UPLOAD_LOADING);
  return (
    <View style={styles.block}>
      {/* Only a larger place to press: the button below is the control. */}
      <TRTouchableOpacity
        accessible={false}
        focusable={false}
        aria-hidden
        disabled={isUploading}
        onPress={onPressFile}
        testID="import-file-icon"
      >
        <TRIcon name="fa-solid fa-file-circle-plus" size={Metrics.GRIDx8} color={primary} />
      </TRTouchableOpacity>
      <TRButton
        text={t('step_file_upload.add_files')}
        disabled={isUploading}
        onPress={onPressFile}
        testID="import-file-button"
      />
      <TRStyledText type="s" align="center" color={defaultColors.grey.medium}>
        {t('step_file_upload.maximum_file_size')}
      </TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: Metrics.GRIDx3, paddingVertical: Metrics.GRIDx4 },
});
