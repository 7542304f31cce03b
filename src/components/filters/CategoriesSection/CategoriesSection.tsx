import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { TRCollapsibleText } from '@/components/richText/TRCollapsibleText/TRCollapsibleText';
import { useShortenedList } from '@/components/richText/TRCollapsibleText/useShortenedList';
import { Metrics } from '@/theme/Metrics';
import type { CategoriesFilterProps, Category } from './types';

interface CategoriesSectionProps extends CategoriesFilterProps {
  renderItem: (category: Category) => ReactNode;
  /** Of the switch under the list. */
  showMoreTestID?: string;
  showLessTestID?: string;
}

/** A title that folds the categories below it. */
export function CategoriesSection({
  title,
  items,
  limit,
  renderItem,
  showMoreTestID,
  showLessTestID,
  ...texts
}: CategoriesSectionProps) {
  const [shown, more] = useShortenedList(items, limit);
  return (
    <TRCollapsibleItem
      alwaysShowCollapsedIcon
      collapsedIcon="fa-solid fa-chevron-up"
      collapsible={false}
      heading={<TRStyledText type="title2">{title}</TRStyledText>}
    >
      <View style={styles.list}>
        {shown.map(renderItem)}
        <TRCollapsibleText {...texts} {...more} testID={more.collapsed ? showMoreTestID : showLessTestID} />
      </View>
    </TRCollapsibleItem>
  );
}

const styles = StyleSheet.create({ list: { gap: Metrics.GRIDx3, marginTop: Metrics.GRIDx3 } });
