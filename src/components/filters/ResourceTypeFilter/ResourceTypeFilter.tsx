import { StyleSheet, View } from 'react-native';
import type { SelectionRule } from '@/components/fields/selection/rules';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { TRResourceTypeItem } from '@/components/filters/TRResourceTypeItem/TRResourceTypeItem';
import { Metrics } from '@/theme/Metrics';

interface ResourceTypeFilterProps<Type extends string> {
  title: string;
  /** In the order in which they are offered, under their translated names. */
  items: readonly { id: Type; name: string }[];
  selectedValues: readonly Type[];
  onValueChange: (rule: SelectionRule<Type>) => void;
}

/** The kinds of resources, any of which can be chosen. */
export const ResourceTypeFilter = <Type extends string>({
  title,
  items,
  selectedValues,
  onValueChange,
}: ResourceTypeFilterProps<Type>) => (
  <View role="group" aria-label={title}>
    <FilterTitle text={title} />
    <View style={styles.rows}>
      {items.map(({ id, name }) => (
        <TRResourceTypeItem
          key={id}
          id={id}
          name={name}
          isSelected={selectedValues.includes(id)}
          onValueChange={onValueChange}
        />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({ rows: { gap: Metrics.GRIDx3 } });
