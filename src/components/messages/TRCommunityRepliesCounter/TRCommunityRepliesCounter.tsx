import { StyleSheet } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface TRCommunityRepliesCounterProps {
  threadMessagesCounter?: number;
  onPress?: () => void;
}

/** Leads from a message to its answers. */
export const TRCommunityRepliesCounter = ({ threadMessagesCounter = 0, onPress }: TRCommunityRepliesCounterProps) => (
  <TRTouchableOpacity role="button" onPress={onPress} style={styles.row} testID="message-replies">
    <TRIcon
      name="fa-solid fa-turn-down-right"
      size={14}
      color={defaultColors.default.blue.secondary900}
      style={isRTLMode() && styles.mirrored}
    />
    <TRStyledText type="semiBold">{t('reply', { count: threadMessagesCounter })}</TRStyledText>
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx2,
    paddingVertical: Metrics.GRIDx2,
    backgroundColor: defaultColors.foundations.background,
  },
  mirrored: { transform: [{ scaleX: -1 }] },
});
