import { type ComponentType, memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useHasRoomBeside } from '@/components/hooks/useCardOrientation';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { HomeStripLoader } from './HomeStripLoader';
import { stripStyles } from './stripStyles';
import { useSideMargins } from './useSideMargins';

export interface StripCardProps<Item> {
  item: Item;
  onPress: () => void;
  /** As wide on every screen. Otherwise one card fills an upright phone. */
  standardWidth: boolean;
  testID: string;
}

export interface StripItem {
  id: number;
}

export interface HomeStripProps<Item extends StripItem> {
  title: string;
  items: readonly Item[];
  /** Like the two functions below, always the same: a card is drawn again only when its item changes. */
  Card(props: StripCardProps<Item>): ReactNode;
  /** In the shape of the card. Without it nothing stands for what is still being loaded. */
  Placeholder?: ComponentType<{ standardWidth: boolean }>;
  isLoading?: boolean;
  onPressItem(item: Item): void;
  onPressSeeMore: () => void;
  /** The news stand before the strip, or will. */
  newsActivated?: boolean;
  /** Shows the first two cards side by side, as wide as there is room. */
  shouldWrapItems?: boolean;
  testIDs: { view: string; seeMore: string; list?: string; item: string };
}

type CardSlotProps<Item extends StripItem> = Omit<StripCardProps<Item>, 'onPress'> &
  Pick<HomeStripProps<Item>, 'Card' | 'onPressItem'>;

const CardSlot: <Item extends StripItem>(props: CardSlotProps<Item>) => ReactNode = memo(
  ({ Card, item, onPressItem, ...props }: CardSlotProps<StripItem>) => (
    <Card {...props} item={item} onPress={() => onPressItem(item)} />
  ),
);

const WRAPPED_ITEMS = 2;

function Strip<Item extends StripItem>({
  title,
  items,
  Card,
  Placeholder,
  isLoading = false,
  onPressItem,
  onPressSeeMore,
  newsActivated = false,
  shouldWrapItems = false,
  testIDs,
}: HomeStripProps<Item>) {
  const margins = useSideMargins(newsActivated);
  const isLandscape = useHasRoomBeside();
  const standardWidth = device.isTablet() || isLandscape;

  if (isLoading && Placeholder) return <HomeStripLoader {...{ Placeholder, standardWidth, margins }} />;
  if (items.length === 0) return null;

  const padding = { paddingStart: margins.start, paddingEnd: margins.end };
  const cards = (shouldWrapItems ? items.slice(0, WRAPPED_ITEMS) : items).map((item) => (
    <CardSlot key={item.id} {...{ Card, item, onPressItem, standardWidth }} testID={testIDs.item} />
  ));
  return (
    <View style={stripStyles.strip} testID={testIDs.view}>
      <View style={[stripStyles.header, padding]}>
        <TRStyledText type="title1" role="heading" numberOfLines={2} style={styles.title}>
          {toCapitals(title)}
        </TRStyledText>
        <TRTouchableOpacity
          role="button"
          aria-label={`${t('see_more')}: ${title}`}
          onPress={() => onPressSeeMore()}
          testID={testIDs.seeMore}
        >
          <TRStyledText type="more">{toCapitals(t('see_more'))}</TRStyledText>
        </TRTouchableOpacity>
      </View>
      {shouldWrapItems ? (
        <View style={[stripStyles.cards, styles.wrapped, padding]} testID={testIDs.list}>
          {cards}
        </View>
      ) : (
        <TRScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[stripStyles.cards, padding]}
          testID={testIDs.list}
        >
          {cards}
        </TRScrollView>
      )}
    </View>
  );
}

/** One section of the home screen: a title above a row of cards. Without any it takes no room. */
export const HomeStrip: <Item extends StripItem>(props: HomeStripProps<Item>) => ReactNode = memo(Strip);

const styles = StyleSheet.create({
  title: { flex: 1 },
  wrapped: { gap: Spacing.NORMAL_PADDING },
});
