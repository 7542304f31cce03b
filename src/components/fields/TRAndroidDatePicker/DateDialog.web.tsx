/*
 * Asks for a date in a dialog with a date field and two buttons, and gives the result to onClose.
 * The choice stays in local state until it is confirmed, and cancelling or closing the dialog
 * calls onClose without a date.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { DateEntry } from '@/platform/datePicker';
import { Metrics } from '@/theme/Metrics';
import type { DateDialogProps } from './types';

/** No browser has such a dialog, but each has a field for dates. */
export function DateDialog({ start, maximumDate, onClose }: DateDialogProps) {
  // Starts as start, so pressing "ok" at once chooses that day. While it is undefined, "ok" is
  // disabled. The field itself keeps getting start as its value, not this state.
  const [date, setDate] = useState<Date | undefined>(start);
  // Drops whatever arguments the callers pass, so that a press event cannot reach onClose in place
  // of a date.
  const cancel = () => onClose();
  return (
    <Dialog
      FooterComponent={
        <View style={styles.buttons}>
          <TRButton type="wire" text={t('cancel')} onPress={cancel} style={styles.button} testID="date_dialog_cancel" />
          <TRButton
            disabled={!date}
            onPress={() => onClose(date)}
            style={styles.button}
            testID="date_dialog_ok"
            text={t('ok')}
          />
        </View>
      }
      hasTitle={false}
      onRequestClose={cancel}
      removeFlex
      show
      title={t('choose')}
    >
      <DateEntry
        label={t('choose')}
        maximumDate={maximumDate}
        onChange={setDate}
        testID="date_dialog_input"
        value={start}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: Metrics.GRIDx3 },
  button: { flex: 1 },
});
