import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRFullscreenExpand } from '@/components/buttons/TRFullscreenExpand/TRFullscreenExpand';
import { t } from '@/i18n/i18n';
import { downloadResourceFile } from '@/modules/resources/actions';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface FileButtonsProps {
  id: number;
  /** A film fills the screen by its own controls. */
  isVideo: boolean;
  canDownload: boolean;
  onFullscreenEnter: () => void;
}

/** At the end of the header. */
export function FileButtons({ id, isVideo, canDownload, onFullscreenEnter }: FileButtonsProps) {
  const dispatch = useDispatch();
  if (isVideo && !canDownload) return null;
  return (
    <View style={styles.buttons}>
      <TRTouchableOpacity
        role="button"
        aria-label={t('accessibility.general.download')}
        onPress={() => dispatch(downloadResourceFile(id))}
        testID="resource_file_download_button"
      >
        <TRIcon name="fa-solid fa-down-to-bracket" size={18} color={defaultColors.grey.medium} />
      </TRTouchableOpacity>
      {!isVideo && (
        <View testID="step_fullscreen">
          <TRFullscreenExpand onFullscreenEnter={onFullscreenEnter} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: Spacing.NORMAL_PADDING, marginEnd: Metrics.STEP_SCREEN.right },
});
