import { StyleSheet, View } from 'react-native';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { add, remove, type SelectionRule } from '@/components/fields/selection/rules';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { DeadlineValue } from '@/modules/trainings/types';
import { Metrics } from '@/theme/Metrics';

interface DeadlineFilterProps<Value extends string> {
  /** In the order in which they are offered. */
  items: readonly (Value & DeadlineValue)[];
  selectedValues: readonly Value[];
  onValueChange: (rule: SelectionRule<Value>) => void;
}

/** Finds what is late, or soon will be. */
export function DeadlineFilter<Value extends string>({
  items,
  selectedValues,
  onValueChange,
}: DeadlineFilterProps<Value>) {
  const title = toCapitals(t('deadline_status'));
  return (
    <View role="group" aria-label={title}>
      <FilterTitle text={title} />
      <View style={styles.rows}>
        {items.map((value) => {
          const isSelected = selectedValues.includes(value);
          return (
            <MarkedRow
              key={value}
              isSelected={isSelected}
              label={t(value)}
              onPress={() => onValueChange(isSelected ? remove<Value>(value) : add<Value>(value))}
              role="checkbox"
              testID={`filter_deadline_status_${value}`}
            />
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ rows: { gap: Metrics.GRIDx3 } });
