/*
 * Draws a pressable row for a checkbox or a radio button, with the mark before a label or other
 * content. It holds no state: the owner passes isSelected and changes it when onPress is called.
 * The role decides both what is announced and which mark is drawn by default.
 */
import { createElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRCheckbox } from '@/components/fields/TRCheckbox/TRCheckbox';
import { TRRadioButton } from '@/components/fields/TRRadioButton/TRRadioButton';
import { focus } from '@/platform/focus';
import { Metrics } from '@/theme/Metrics';

/**
 * The keys are also the accessibility roles given to the row, so a new mark needs a valid role as
 * its key.
 */
const MARKS = { checkbox: TRCheckbox, radio: TRRadioButton };
const MARK_SIZE = 16;

interface MarkedRowProps {
  role: keyof typeof MARKS;
  /** By default a small one of the role's kind. */
  mark?: ReactNode;
  /** Spoken, and shown unless there are children. */
  label?: string;
  isSelected: boolean;
  onPress: () => void;
  disabled?: boolean;
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** A choice with its mark before it. The whole row takes the press. */
export function MarkedRow({
  role,
  label,
  isSelected,
  mark = createElement(MARKS[role], { size: MARK_SIZE, selected: isSelected }),
  onPress,
  disabled,
  activeOpacity = 1,
  style,
  testID,
  children = (
    <TRStyledText useDefaultLineHeight style={styles.label}>
      {label}
    </TRStyledText>
  ),
}: MarkedRowProps) {
  // The press event is not handed on, so an onPress with optional arguments does not mistake it
  // for one. The mark is hidden from screen readers, because the row itself already tells whether
  // it is checked. A mark of null leaves the row without one, as the default applies to undefined
  // alone.
  return (
    <TRTouchableOpacity
      activeOpacity={activeOpacity}
      aria-checked={isSelected}
      aria-label={label}
      disabled={disabled}
      onPress={() => onPress()}
      role={role}
      style={[styles.row, style]}
      testID={testID}
    >
      {mark && (
        <View aria-hidden {...focus.coveredProps}>
          {mark}
        </View>
      )}
      {children}
    </TRTouchableOpacity>
  );
}

/**
 * The label takes the remaining width, so a long text wraps inside the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  label: { flex: 1 },
});
