import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRInfoModal } from '@/components/overlays/TRInfoModal/TRInfoModal';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();
const wideMargins = isTablet && { paddingHorizontal: 120 };

interface LeaveEarlyModalProps {
  isVisible: boolean;
  /** As on a clock. */
  timeLeft: string;
  onLeave: () => void;
  onStay: () => void;
}

/** Asks whoever leaves before the time is over. */
export const LeaveEarlyModal = ({ isVisible, timeLeft, onLeave, onStay }: LeaveEarlyModalProps) => (
  <TRInfoModal
    visible={isVisible}
    title={t('step_not_validated_yet')}
    onPressClose={onStay}
    containerModalStyle={wideMargins}
    testID="step_screen_step_validation_modal"
    FooterComponent={
      <View style={[styles.footer, isTablet && styles.sideBySide]}>
        <TRButton
          type="wire"
          text={t('leave_step')}
          onPress={onLeave}
          style={isTablet ? styles.half : undefined}
          testID="step-leave-button"
        />
        <TRButton
          text={t('continue_step')}
          onPress={onStay}
          style={isTablet ? styles.half : undefined}
          testID="step-continue-button"
        />
      </View>
    }
  >
    {TextFormatter.formatBoldText(t('in_order_to_validate_the_step', { timer: TextFormatter.wrapText(timeLeft) }))}
  </TRInfoModal>
);

interface MinTimeInfoModalProps {
  isVisible: boolean;
  isSequential: boolean;
  timeLeft: string;
  onClose: () => void;
}

/** Explains the time above the navigation bar. */
export const MinTimeInfoModal = ({ isVisible, isSequential, timeLeft, onClose }: MinTimeInfoModalProps) => (
  <TRInfoModal
    visible={isVisible}
    title={t('step_not_validated_yet')}
    onPressClose={onClose}
    containerModalStyle={wideMargins}
    testID="step_screen_min_time_info_modal"
    FooterComponent={
      <View style={styles.footer}>
        <TRButton text={t('back')} onPress={onClose} testID="step-time-info-back-button" />
      </View>
    }
  >
    <TRStyledText style={styles.explanation}>
      {t(isSequential ? 'min_time_to_spent_information' : 'a_min_time_spent_has_been_set')}
    </TRStyledText>
    {TextFormatter.formatBoldText(t('time_remaining_on_step', { timer: TextFormatter.wrapText(timeLeft) }))}
  </TRInfoModal>
);

const styles = StyleSheet.create({
  footer: { gap: Spacing.PADDING, marginTop: Spacing.PADDING, paddingHorizontal: Spacing.MODAL_HORIZONTAL_PADDING },
  sideBySide: { flexDirection: 'row' },
  half: { flex: 1 },
  explanation: { marginBottom: Spacing.PADDING },
});
