import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { t } from '@/i18n/i18n';
import { recentlyViewedResourcesSelector } from '@/modules/resources/selectors';
import type { ResourceListItem } from '@/modules/resources/types';
import { Spacing } from '@/theme/Spacing';
import { CARD_HEIGHT, RecentlyViewedResourceItem } from './RecentlyViewedResourceItem';
import { SectionTitle } from './SectionTitle';

/** What the learner has opened last, side by side. */
export function RecentlyViewed({ onPressFile }: { onPressFile: (file: ResourceListItem) => void }) {
  const resources = useSelector(recentlyViewedResourcesSelector);
  const padding = useSidePadding();
  const lastId = resources.at(-1)?.id;
  const renderItem = ({ item }: { item: ResourceListItem }) => (
    <View style={[styles.cell, item.id !== lastId && styles.spaced]}>
      <RecentlyViewedResourceItem item={item} pressResourceFile={onPressFile} />
    </View>
  );

  if (resources.length === 0) return null;
  return (
    <View>
      <SectionTitle text={t('resources.recently_viewed', { nb: resources.length })} />
      <TRFlatList
        horizontal
        data={resources}
        renderItem={renderItem}
        paddingHorizontal={padding}
        style={styles.list}
        // The padding keeps clear of a notch.
        useSafeAreaViewInLandscape={false}
        testID="catalog_screen__recently_viewed_resources_list"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flexGrow: 1 },
  /** A separator of the list would stand on the wrong side in Arabic. */
  spaced: { marginEnd: Spacing.SMALLER_PADDING },
  /** As high as the cards, which the list draws only once it has been laid out itself. */
  list: { minHeight: CARD_HEIGHT },
});
