import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface PinNotificationDialogProps {
  isOpen: boolean;
  onClose: () => void;
  onSend: () => void;
}

/** Offers to tell everybody in the board of a message that was just pinned. */
export const PinNotificationDialog = ({ isOpen, onClose, onSend }: PinNotificationDialogProps) => (
  <Dialog
    show={isOpen}
    title={t('send_notification')}
    hasTitle={false}
    withScrollView={false}
    removeFlex
    onRequestClose={onClose}
  >
    <View style={styles.question}>
      <View style={styles.titleRow}>
        <TRStyledText type="lBold" role="heading" style={styles.title}>
          {t('send_notification')}
        </TRStyledText>
        <CloseCross size={16} onPress={onClose} testID="dialog-close-button" />
      </View>
      <TRStyledText>{t('send_notification_text')}</TRStyledText>
    </View>
    <View style={styles.buttons}>
      <TRButton type="wire" text={t('skip')} onPress={onClose} style={styles.button} />
      <TRButton text={t('send')} onPress={onSend} style={styles.button} />
    </View>
  </Dialog>
);

const styles = StyleSheet.create({
  question: {
    gap: Spacing.NORMAL_PADDING,
    padding: Spacing.PADDING,
    borderBottomWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
  },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SPACING_TEXT_ICON },
  title: { flex: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', padding: Spacing.PADDING },
  button: { width: '47.5%' },
});
