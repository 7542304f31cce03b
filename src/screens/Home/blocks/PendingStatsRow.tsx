import { StyleSheet, View } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';

interface PendingStatsRowProps {
  iconName: IconName;
  /** What there is. */
  content: string;
  /** How much of it. */
  count?: number;
  onPress: () => void;
  testID: string;
}

const ICON_SIZE = 20;
const ICON_ROOM = 28;

/** Tells that something waits, and leads there. */
export function PendingStatsRow({ iconName, content, count, onPress, testID }: PendingStatsRowProps) {
  const { primary } = useCustomizationColors();
  return (
    <TRTouchableOpacity role="button" onPress={onPress} style={styles.row} testID={testID}>
      <View style={styles.icon}>
        <TRIcon name={iconName} size={ICON_SIZE} color={primary} />
      </View>
      <TRStyledText type="semiBold" style={styles.text}>
        {count !== undefined && <TRStyledText type="mBold" color="primary">{`${count} `}</TRStyledText>}
        {content}
      </TRStyledText>
      <Chevron size={16} />
    </TRTouchableOpacity>
  );
}

/** Stands for such a row. */
export const TRPendingStatsLoader = () => (
  <View aria-hidden style={styles.row} testID="home-stats-loader">
    <View style={styles.icon}>
      <TRShimmer width={ICON_SIZE} height={ICON_SIZE} borderRadius={ICON_SIZE / 2} />
    </View>
    <View style={styles.text}>
      <TRShimmer width={180} height={16} />
    </View>
    <TRShimmer width={16} height={16} borderRadius={8} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SMALLER_PADDING,
    minHeight: 56,
    padding: Spacing.NORMAL_PADDING,
  },
  icon: { alignItems: 'center', justifyContent: 'center', width: ICON_ROOM, height: ICON_ROOM },
  text: { flex: 1 },
});
