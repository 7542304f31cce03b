/*
 * Draws a shimmering card with a row of dots below it, hidden from screen readers. It takes its
 * measures from `useNewsLayout`, as the carousel does, so the card keeps its size and place when
 * the news arrive.
 */
import { View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { Spacing } from '@/theme/Spacing';
import { newsStyles, useNewsLayout } from './newsLayout';

/**
 * The first is larger, like the dot of the current card. Half the size as radius makes each a
 * circle.
 */
const DOTS = [8, 16 / 3, 16 / 3, 16 / 3];

/** Stands for the news while the first ones are being loaded. */
export function NewsLoader() {
  const { cardWidth, cardHeight, spaceBefore, spaceBelow } = useNewsLayout();
  return (
    <View aria-hidden style={[newsStyles.news, { marginStart: spaceBefore }]} testID="home-news-loader">
      <TRShimmer width={cardWidth} height={cardHeight} borderRadius={Spacing.BORDER_RADIUS} />
      <View style={[newsStyles.dots, { marginBottom: spaceBelow }]}>
        {DOTS.map((size, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: The dots never change.
          <TRShimmer key={index} width={size} height={size} borderRadius={size / 2} />
        ))}
      </View>
    </View>
  );
}
