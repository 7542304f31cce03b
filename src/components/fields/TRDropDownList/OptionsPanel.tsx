import { useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { add, remove, type SelectionRule } from '@/components/fields/selection/rules';
import { TRCheckboxWithLabel } from '@/components/fields/TRCheckboxWithLabel/TRCheckboxWithLabel';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { highContrast } from '@/platform/highContrast';
import { belowField, keepRoom, showOpened } from '@/platform/textFields';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import type { KeywordItem } from './types';

interface OptionsPanelProps {
  options: readonly KeywordItem[];
  selectedValues: readonly string[];
  onValueChange: (rule: SelectionRule<string>) => void;
  searchPlaceholder: string;
}

/** The letters' case does not matter, accents do. In every language alike: no locale's rules. */
function search(options: readonly KeywordItem[], text: string): readonly KeywordItem[] {
  const wanted = text.toUpperCase();
  return options.filter(({ name }) => name.toUpperCase().includes(wanted));
}

export function OptionsPanel({ options, selectedValues, onValueChange, searchPlaceholder }: OptionsPanelProps) {
  const [text, setText] = useState('');
  const card = useRef<View>(null);

  useLayoutEffect(() => {
    const view = card.current;
    // The second press of a learner who presses twice would choose what has come under the finger.
    if (showOpened(view)) ignoreSecondPress();
    return () => keepRoom(view);
  }, []);

  return (
    <View ref={card} style={styles.card}>
      <ScrollView keyboardShouldPersistTaps="handled" nestedScrollEnabled showsVerticalScrollIndicator={false}>
        <View style={styles.content} testID="dropdown_list">
          <TRIconInput
            allowInputClear
            autoCapitalize="none"
            iconName="fa-solid fa-magnifying-glass"
            onChangeText={setText}
            placeholder={searchPlaceholder}
            testID="dropdown_list_search"
          />
          {search(options, text).map(({ id, name }) => {
            const isSelected = selectedValues.includes(name);
            return (
              <TRCheckboxWithLabel
                key={id}
                activeOpacity={1}
                label={name}
                onPress={() => onValueChange(isSelected ? remove(name) : add(name))}
                selected={isSelected}
                size={Metrics.GRIDx3}
              />
            );
          })}
        </View>
      </ScrollView>
    </View>
  );
}

const { default: accents, foundations } = defaultColors;

const styles = StyleSheet.create({
  card: {
    ...belowField,
    ...highContrast.hiddenEdge,
    maxHeight: 5 * Metrics.GRIDx10,
    marginTop: Metrics.GRIDx1,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: foundations.white,
    shadowColor: accents.blue.secondary900,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.2,
    shadowRadius: 8,
    elevation: 4,
  },
  content: { gap: Metrics.GRIDx3, padding: Metrics.GRIDx3 },
});
