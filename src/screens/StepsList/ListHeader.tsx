import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Spacing } from '@/theme/Spacing';
import { SelectionCheckbox } from './SelectionCheckbox';

interface ListHeaderProps {
  isSelecting: boolean;
  isAllSelected: boolean;
  onToggleAll: () => void;
  onToggleMode: () => void;
  onSeeTraining: () => void;
}

function TrainingLink({ onPress }: { onPress: () => void }) {
  const { primary } = useCustomizationColors();
  return (
    <TRTouchableOpacity role="link" onPress={onPress} style={styles.link} testID="downloads_see_all_steps_touchable">
      <TRIcon name="fa-solid fa-book" size={15} color={primary} />
      <TRStyledText type="sBold" color={primary} numberOfLines={2} style={styles.shrinking}>
        {toCapitals(t('downloads.see_steps'))}
      </TRStyledText>
    </TRTouchableOpacity>
  );
}

/** Leads to all steps of the course, or chooses all that are here. */
export function ListHeader({ isSelecting, isAllSelected, onToggleAll, onToggleMode, onSeeTraining }: ListHeaderProps) {
  const isConnected = useIsConnected();
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        {isSelecting && (
          <SelectionCheckbox
            label={toCapitals(t('select_all'))}
            selected={isAllSelected}
            onPress={onToggleAll}
            textType="sBold"
            containerStyle={styles.centred}
            testID="downloads_select_all_steps_checkbox"
          />
        )}
        {!isSelecting && isConnected && <TrainingLink onPress={onSeeTraining} />}
      </View>
      <TRButton
        text={isSelecting ? t('cancel') : t('edit')}
        iconName={isSelecting ? undefined : 'fa-solid fa-pen-to-square'}
        iconSize={15}
        buttonTextProps={SMALL_TEXT}
        onPress={onToggleMode}
        testID="downloads_steps_cancel_edit_button"
      />
    </View>
  );
}

const SMALL_TEXT = { type: 'sBold' } as const;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.NORMAL_PADDING,
    marginBottom: Spacing.NORMAL_PADDING,
  },
  start: { flex: 1 },
  link: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING, alignSelf: 'flex-start' },
  shrinking: { flexShrink: 1 },
  centred: { alignItems: 'center' },
});
