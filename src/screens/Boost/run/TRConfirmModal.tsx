import { StyleSheet, View } from 'react-native';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRInfoModal } from '@/components/overlays/TRInfoModal/TRInfoModal';
import { Spacing } from '@/theme/Spacing';

interface TRConfirmModalProps {
  visible: boolean;
  /** What was confirmed is under way, and nobody can go back on it. */
  isBusy?: boolean;
  /** What was confirmed gets nowhere, and can be confirmed once more. */
  isStuck?: boolean;
  title: string;
  description: string;
  cancelText: string;
  confirmText: string;
  /** Also by the cross. */
  onCancel: () => void;
  onConfirm: () => void;
  testID?: string;
}

/** Asks before something cannot be undone. */
export const TRConfirmModal = ({
  isBusy = false,
  isStuck = false,
  description,
  cancelText,
  confirmText,
  onCancel,
  onConfirm,
  ...window
}: TRConfirmModalProps) => (
  <TRInfoModal
    {...window}
    onPressClose={isBusy ? undefined : onCancel}
    FooterComponent={
      <View style={styles.footer}>
        <TRSeparator />
        <View style={styles.buttons}>
          <TRButton
            type="wire"
            text={cancelText}
            disabled={isBusy}
            onPress={onCancel}
            style={styles.button}
            testID="modal_cancel_button"
          />
          <TRButton
            text={confirmText}
            isLoading={isBusy && !isStuck}
            onPress={onConfirm}
            style={styles.button}
            testID="modal_confirm_button"
          />
        </View>
      </View>
    }
  >
    <TRStyledText>{description}</TRStyledText>
  </TRInfoModal>
);

const styles = StyleSheet.create({
  footer: { gap: Spacing.VERTICAL_PADDING, marginTop: Spacing.VERTICAL_PADDING },
  buttons: { flexDirection: 'row', gap: Spacing.NORMAL_PADDING, paddingHorizontal: Spacing.MODAL_HORIZONTAL_PADDING },
  button: { flex: 1 },
});
