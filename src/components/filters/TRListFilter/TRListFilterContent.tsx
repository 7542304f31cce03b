import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { type ListItem, TRListItem } from '@/components/filters/TRListItem/TRListItem';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { Metrics } from '@/theme/Metrics';

export interface TRListFilterContentProps {
  title: string;
  items: readonly ListItem[];
  selectedValue: string;
  onValueChange: (value: string) => void;
  showAsRadioButtons?: boolean;
  /** Folds the rows under the title, at first too. */
  useCollapsible?: boolean;
  /** Without effect: the chevron of folded rows shows in any case. */
  collapsible?: boolean;
}

export const TRListFilterContent = memo(function TRListFilterContent({
  title,
  items,
  selectedValue,
  onValueChange,
  showAsRadioButtons,
  useCollapsible = false,
  collapsible = false,
}: TRListFilterContentProps) {
  const rows = (
    <View role="radiogroup" aria-label={title} style={styles.rows}>
      {items.map(({ value, translationKey }) => (
        <TRListItem
          key={value}
          isSelected={value === selectedValue}
          onValueChange={onValueChange}
          showAsRadioButtons={showAsRadioButtons}
          translationKey={translationKey}
          value={value}
        />
      ))}
    </View>
  );
  if (!useCollapsible) {
    return (
      <>
        <FilterTitle text={title} />
        {rows}
      </>
    );
  }
  return (
    <TRCollapsibleItem
      alwaysShowCollapsedIcon={collapsible}
      collapsedIcon="fa-solid fa-chevron-up"
      heading={
        <TRStyledText type="title2" useDefaultLineHeight>
          {title}
        </TRStyledText>
      }
    >
      <View style={styles.unfolded}>{rows}</View>
    </TRCollapsibleItem>
  );
});

const styles = StyleSheet.create({
  rows: { gap: Metrics.GRIDx3 },
  unfolded: { marginTop: Metrics.GRIDx2 },
});
