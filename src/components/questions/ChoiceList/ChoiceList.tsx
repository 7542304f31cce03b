import { Children } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { inset } from '../inset';

/** A box with choices, one below the other. */
export const ChoiceList = ({ style, children, ...props }: ViewProps) => (
  <View {...props} style={[styles.box, style]}>
    {Children.map(children, (choice, index) => (
      <View style={[styles.place, index > 0 && styles.line]}>{choice}</View>
    ))}
  </View>
);

const BORDER = { borderWidth: 1, borderColor: defaultColors.grey.light };

const styles = StyleSheet.create({
  box: { ...BORDER, borderRadius: Spacing.BORDER_RADIUS, overflow: 'hidden' },
  // What is pressed at the edge of a choice would otherwise belong to the next one.
  place: { overflow: 'hidden' },
  line: { borderTopWidth: BORDER.borderWidth, borderColor: BORDER.borderColor },
});

/** What the choices have in common. The mark of the focus lies inside, where nothing cuts it off. */
export const CHOICE_STYLE = { paddingHorizontal: inset(Metrics.GRIDx4), outlineOffset: -3 };
