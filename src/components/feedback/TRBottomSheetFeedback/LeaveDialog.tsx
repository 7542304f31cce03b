import { StyleSheet, View } from 'react-native';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { TRButtonFeedback } from '@/components/feedback/TRButtonFeedback/TRButtonFeedback';
import { TRDialogFeedback } from '@/components/feedback/TRDialogFeedback/TRDialogFeedback';
import { t } from '@/i18n/i18n';

interface LeaveDialogProps {
  show: boolean;
  onCancel: () => void;
  onDontSubmit: () => void;
  onSubmit: () => void;
}

/** Asks what becomes of the answers. */
export const LeaveDialog = ({ show, onCancel, onDontSubmit, onSubmit }: LeaveDialogProps) => (
  <TRDialogFeedback
    show={show}
    title={t('are_you_leaving')}
    onDismiss={onCancel}
    FooterComponent={
      <View style={styles.buttons}>
        <TRButtonFeedback text={t('dont_submit')} onPress={onDontSubmit} testID="feedback-dont-submit" />
        <TRButtonFeedback text={t('submit')} isDark onPress={onSubmit} testID="feedback-leave-submit" />
      </View>
    }
  >
    <FeedbackText>{t('want_to_submit_answers')}</FeedbackText>
  </TRDialogFeedback>
);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 16 },
});
