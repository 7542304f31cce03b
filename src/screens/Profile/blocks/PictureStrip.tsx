import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRCardHorizontalList } from '@/components/cards/TRCardHorizontalList/TRCardHorizontalList';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface Entry {
  name?: string;
  imgUrl?: string | null;
}

interface PictureStripProps<Item extends Entry> {
  items: Item[];
  isLoading?: boolean;
  /** Without it the pictures cannot be pressed. */
  onPress?: (item: Item) => void;
}

/** Pictures and their names on a white card. */
export function PictureStrip<Item extends Entry>({ items, isLoading = false, onPress }: PictureStripProps<Item>) {
  return (
    <View style={styles.card}>
      {isLoading ? (
        <TRLoader />
      ) : (
        <TRCardHorizontalList
          items={items.map((item) => ({ ...item, name: item.name ?? '', imgUrl: item.imgUrl ?? undefined }))}
          defaultIconName="fa-solid fa-graduation-cap"
          imageSize={Metrics.GRIDx8}
          isCentered={false}
          onPress={onPress}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    // As high as with pictures while there is a loader.
    minHeight: Metrics.GRIDx8 + 2 * Spacing.NORMAL_PADDING,
    paddingVertical: Spacing.NORMAL_PADDING,
    paddingHorizontal: Spacing.SMALLER_PADDING,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
});
