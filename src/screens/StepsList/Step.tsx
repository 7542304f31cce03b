import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { OfflineStepCard } from '@/components/courses/OfflineStepCard/OfflineStepCard';
import { Spacing } from '@/theme/Spacing';
import { SelectionCheckbox } from './SelectionCheckbox';

interface StepProps extends ComponentProps<typeof OfflineStepCard> {
  isSelecting: boolean;
  isSelected: boolean;
  onToggle: () => void;
}

/** A card, with a checkbox beside it while the learner selects. */
export const Step = ({ isSelecting, isSelected, onToggle, ...card }: StepProps) => (
  <View style={styles.row} testID="downloads_select_step_container">
    {isSelecting && (
      <SelectionCheckbox
        aria-label={card.title}
        selected={isSelected}
        onPress={onToggle}
        containerStyle={[styles.checkbox, !card.disableBottomMargin && styles.levelWithCard]}
        testID="downloads_select_step_checkbox"
      />
    )}
    <View style={styles.card}>
      <OfflineStepCard {...card} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  checkbox: { marginEnd: Spacing.SMALLER_PADDING },
  levelWithCard: { marginBottom: Spacing.SMALLER_PADDING },
  card: { flex: 1 },
});
