import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { TRStepIcon } from '@/components/courses/TRStepIcon/TRStepIcon';
import { StepStatus } from '@/modules/steps/constants';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface OfflineStepCardProps {
  title: string;
  /** How far the learner has come. */
  subtitle?: string;
  onPress: () => void;
  disableBottomMargin?: boolean;
  stepIconName: IconName;
  stepIsDone?: boolean;
  status?: string;
}

const CLOSED: (string | undefined)[] = [StepStatus.Locked, StepStatus.NotAccessible];

/** A step that is on the device, or the sessions of a classroom. */
export const OfflineStepCard = memo(function OfflineStepCard({
  title,
  subtitle = '',
  onPress,
  disableBottomMargin = false,
  stepIconName,
  stepIsDone = false,
  status,
}: OfflineStepCardProps) {
  const isClosed = CLOSED.includes(status);
  return (
    <TRTouchableOpacity
      role="button"
      disabled={isClosed}
      onPress={onPress}
      style={[cardButtonStyles.card, styles.card, !disableBottomMargin && styles.spaced, isClosed && styles.closed]}
      testID="downloads_offline_step_touchable"
    >
      <TRStepIcon iconName={stepIconName} done={stepIsDone} size={ICON_SIZE} />
      <View style={styles.texts}>
        <TRStyledText type="regular" numberOfLines={3}>
          {title}
        </TRStyledText>
        {subtitle !== '' && (
          <TRStyledText type="s" color={defaultColors.grey.medium}>
            {subtitle}
          </TRStyledText>
        )}
      </View>
      <TRStateBox status={status} size={20} />
    </TRTouchableOpacity>
  );
});

const ICON_SIZE = 44;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: Spacing.NORMAL_PADDING, padding: Metrics.CARD_PADDING },
  spaced: { marginBottom: Spacing.SMALLER_PADDING },
  closed: { opacity: Metrics.DISABLED_OPACITY },
  texts: { flex: 1, justifyContent: 'center', minHeight: 45 },
});
