import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CircularProgress } from '@/components/basics/CircularProgress/CircularProgress';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { getTypeIcon } from '@/modules/media/fileTypes';
import type { FileKind } from '@/modules/media/types';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { FileName } from './FileName';
import type { UploadState } from './uploadState';

interface TRUploadedFileProps {
  name: string;
  type?: FileKind;
  state?: UploadState;
  /** While it is being sent. */
  percentage?: number;
  role: 'button' | 'link';
  /** Shows the file. */
  onPress: () => void;
  /** Controls at the end of the row. */
  children?: ReactNode;
}

/** One file: how it is, its name, and what can be done with it. */
export const TRUploadedFile = ({
  name,
  type,
  state = 'ready',
  percentage,
  role,
  onPress,
  children,
}: TRUploadedFileProps) => (
  <View style={[styles.row, state === 'failed' && styles.failed]} testID="uploaded-file">
    <TRTouchableOpacity
      role={role}
      aria-label={name}
      disabled={state !== 'ready'}
      onPress={onPress}
      style={styles.file}
      testID="uploaded-file-open"
    >
      <Badge state={state} percentage={percentage} type={type} />
      <FileName
        type="sSemiBold"
        color={state === 'failed' ? dangerText : clickableMention}
        style={[styles.name, (state === 'waiting' || state === 'sending') && styles.pending]}
      >
        {name}
      </FileName>
    </TRTouchableOpacity>
    {children}
  </View>
);

function Badge({ state, percentage, type }: Pick<TRUploadedFileProps, 'percentage' | 'type'> & { state: UploadState }) {
  const { primary } = useCustomizationColors();
  if (state === 'sending') {
    return (
      <CircularProgress
        percentage={percentage}
        size={BADGE_SIZE}
        strokeWidth={4}
        progressColor={primary}
        backgroundColor={TRACK_COLOR}
        showText={false}
      />
    );
  }
  if (state === 'waiting') return <TRActivityIndicator size={BADGE_SIZE} />;
  const hasFailed = state === 'failed';
  return (
    <View style={[styles.badge, { backgroundColor: hasFailed ? danger : primary }]}>
      <TRIcon
        name={hasFailed ? 'fa-solid fa-diamond-exclamation' : getTypeIcon(type)}
        size={13}
        color={defaultColors.foundations.white}
      />
    </View>
  );
}

interface FileControlProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  testID: string;
}

export const FileControl = ({ icon, label, onPress, testID }: FileControlProps) => (
  <TRTouchableOpacity role="button" aria-label={label} onPress={onPress} testID={testID}>
    <TRIcon name={icon} size={17} color={defaultColors.grey.medium} />
  </TRTouchableOpacity>
);

const BADGE_SIZE = 28;
/** The light grey, 30% opaque. */
const TRACK_COLOR = `${defaultColors.grey.light}4D`;

const { danger, dangerText, dangerBackground } = defaultColors.toast;
const { clickableMention } = defaultColors.foundations.miscellaneous;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx4, paddingVertical: Metrics.GRIDx1 },
  file: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { flexShrink: 1 },
  pending: { opacity: 0.4 },
  failed: { backgroundColor: dangerBackground },
});
