import { StyleSheet, View } from 'react-native';
import { CircularProgress } from '@/components/basics/CircularProgress/CircularProgress';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

interface TRFileUploadProps {
  icon: IconName;
  /** While there is no file. */
  placeholderText?: string;
  /** The file's name. */
  value?: string | null;
  isLoading?: boolean;
  onPress?: () => void;
  /** Without it the file stays. */
  onDelete?: () => void;
  /** Percent. */
  progress?: number;
  testID?: string;
}

const { foundations, grey } = defaultColors;
const BADGE_SIZE = 40;

/** The place of a file that belongs to an answer. */
export function TRFileUpload({
  icon,
  placeholderText = '',
  value,
  isLoading = false,
  onPress = doNothing,
  onDelete,
  progress = 0,
  testID = 'file-upload',
}: TRFileUploadProps) {
  const { primary } = useCustomizationColors();
  const isUploading = progress > 0;
  const text = value || (isUploading ? `${t('uploading')}...` : placeholderText);
  return (
    <View style={styles.row}>
      <TRTouchableOpacity
        role="button"
        aria-label={text}
        aria-busy={isLoading}
        disabled={isLoading}
        onPress={onPress}
        style={styles.file}
        testID={testID}
      >
        <View style={[styles.badge, value ? { backgroundColor: primary, borderColor: primary } : styles.empty]}>
          <BadgeContent
            icon={icon}
            color={value ? foundations.white : primary}
            progress={progress}
            isLoading={isLoading}
          />
        </View>
        <TRStyledText
          color={value ? defaultColors.default.blue.secondary900 : grey.medium}
          numberOfLines={1}
          style={styles.text}
        >
          {text}
        </TRStyledText>
      </TRTouchableOpacity>
      {onDelete && (value || isUploading) ? (
        <TRTouchableOpacity
          role="button"
          aria-label={`${t('remove')}: ${text}`}
          hitSlop={Metrics.HIT_SLOP}
          onPress={onDelete}
          testID={`${testID}-delete`}
        >
          <TRIcon name="fa-solid fa-circle-xmark" size={22} color={grey.medium} />
        </TRTouchableOpacity>
      ) : null}
    </View>
  );
}

interface BadgeContentProps extends Required<Pick<TRFileUploadProps, 'icon' | 'progress' | 'isLoading'>> {
  color: string;
}

function BadgeContent({ icon, color, progress, isLoading }: BadgeContentProps) {
  const { primary } = useCustomizationColors();
  if (progress > 0) {
    return (
      <CircularProgress size={26} strokeWidth={4} percentage={progress} showText={false} progressColor={primary} />
    );
  }
  if (isLoading) return <TRActivityIndicator size="small" color={primary} />;
  return <TRIcon name={icon} size={18} color={color} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  file: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: BADGE_SIZE / 2,
  },
  empty: { borderColor: grey.light },
  text: { flexShrink: 1 },
});
