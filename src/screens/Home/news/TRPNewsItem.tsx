/*
 * Draws one entry of the carousel: a picture, a picture with texts over it, or an icon where there
 * is nothing to show. `Content` makes that choice from the entry, and `TRPNewsItem` puts a frame
 * around it. The frame is a link only for news that lead somewhere, and never for a copy.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRImageOverlay } from '@/components/media/TRImageOverlay/TRImageOverlay';
import type { BannerEntry } from '@/modules/news/types';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { openNews } from './openNews';

interface TRPNewsItemProps {
  item: BannerEntry;
  /** Nothing to be pressed: the card stands there a second time. */
  isCopy?: boolean;
}

const { white } = defaultColors.foundations;

const Empty = () => (
  <View style={[styles.whole, styles.empty]}>
    <TRIcon name="fa-solid fa-up-right-from-square" size={35} color={defaultColors.grey.medium} />
  </View>
);

/**
 * Null, undefined and an empty text all give nothing, so no blank line or gap is left beside the
 * other text.
 */
const OneText = ({ type, text }: { type: 'title3' | 's'; text?: string | null }) =>
  text ? (
    <TRStyledText type={type} color={white} forceColor numberOfLines={2}>
      {text}
    </TRStyledText>
  ) : null;

function Content({ item }: { item: BannerEntry }) {
  const { image } = item;
  // `as const` keeps the two modes as literal types; as a plain string, `resizeMode` would be too
  // wide.
  const picture = { source: image ? { uri: image } : undefined, resizeMode: image ? 'cover' : 'center' } as const;
  // Entries of other types have no texts to be read over them, so their picture is neither
  // darkened nor blurred.
  if (item.type !== 'news') return image ? <TRImageOverlay {...picture} overlayAlpha={0} /> : <Empty />;
  // News are drawn for their texts: with neither title nor description the icon appears, even if
  // there is an image. One of the two is enough.
  if (!item.title && !item.description) return <Empty />;
  return (
    <>
      <TRImageOverlay {...picture} overlayAlpha={0.4} blurRadius={1} />
      <View style={styles.texts}>
        <OneText type="title3" text={item.title} />
        <OneText type="s" text={item.description} />
      </View>
    </>
  );
}

/** One of the cards above all else on the home screen. It fills its parent. */
export const TRPNewsItem = memo(function TRPNewsItem({ item, isCopy = false }: TRPNewsItemProps) {
  // False for other types, and empty or undefined for news without a link: the next line treats
  // them alike.
  const link = item.type === 'news' && item.link;
  if (!link || isCopy) {
    // A copy has no test id, so looking for the cards finds each entry once.
    return (
      <View style={styles.card} testID={isCopy ? undefined : 'home_news_card'}>
        <Content item={item} />
      </View>
    );
  }
  // With texts, these name the link for screen readers. Without them only an icon is inside, so
  // the address itself becomes the label.
  return (
    <TRTouchableOpacity
      {...focus.ringProps}
      role="link"
      // A card without texts still leads there.
      aria-label={item.title || item.description ? undefined : link}
      onPress={() => openNews(link)}
      style={styles.card}
      testID="home_news_card"
    >
      <Content item={item} />
    </TRTouchableOpacity>
  );
});

/**
 * `overflow` cuts the picture to the round corners, and the negative `outlineOffset` draws the
 * focus ring inside the card's edge. `texts` hangs from the bottom, so a longer text grows upwards
 * over the picture.
 */
const styles = StyleSheet.create({
  card: { flex: 1, borderRadius: Spacing.BORDER_RADIUS, overflow: 'hidden', outlineOffset: -2 },
  whole: { flex: 1 },
  empty: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: defaultColors.placeholder.placeHolderImage,
  },
  texts: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 0,
    gap: Metrics.GRIDx1,
    maxWidth: 700,
    padding: Metrics.CARD_PADDING,
  },
});
