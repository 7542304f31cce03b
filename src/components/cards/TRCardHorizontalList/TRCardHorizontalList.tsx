import { ScrollView, StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { device } from '@/platform/device';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

interface Entry {
  name: string;
  /** Without one the icon is shown. */
  imgUrl?: string;
}

interface TRCardHorizontalListProps<Item extends Entry> {
  items?: readonly Item[];
  defaultIconName?: IconName;
  /** The diameter of the pictures. */
  imageSize?: number;
  paddingHorizontal?: number;
  /** Without it the entries cannot be pressed. */
  onPress?: (item: Item) => void;
  isCentered?: boolean;
}

const isTablet = device.isTablet();

/** Round pictures side by side, each with its name below. */
export function TRCardHorizontalList<Item extends Entry>({
  items = [],
  defaultIconName = 'fa-solid fa-graduation-cap',
  imageSize = isTablet ? 105 : 70,
  paddingHorizontal = 0,
  onPress,
  isCentered = true,
}: TRCardHorizontalListProps<Item>) {
  if (items.length === 0) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={[styles.strip, { paddingHorizontal }, isCentered && styles.centred]}
    >
      {items.map((item, index) => (
        <TRTouchableOpacity
          // biome-ignore lint/suspicious/noArrayIndexKey: Names may come twice, and the entries hold no state.
          key={index}
          role={onPress && 'button'}
          disabled={!onPress}
          onPress={() => onPress?.(item)}
          style={styles.entry}
          testID={`card-horizontal-list-${index}`}
        >
          <TRImage
            source={{ uri: item.imgUrl }}
            width={imageSize}
            height={imageSize}
            rounded
            placeholderIconName={defaultIconName}
          />
          <TRStyledText type="s" align="center" numberOfLines={2} style={styles.name}>
            {item.name}
          </TRStyledText>
        </TRTouchableOpacity>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 1 },
  centred: { justifyContent: 'center' },
  entry: { alignItems: 'center', marginHorizontal: Metrics.GRIDx1 },
  name: { width: isTablet ? 112.5 : 75, marginTop: Metrics.GRIDx2 },
});
