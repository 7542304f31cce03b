/*
 * Draws the waiting form of a strip: two shimmering bars in the places of title and link, above a
 * row of placeholders. It takes its spacing from the same styles and margins as HomeStrip, and is
 * hidden from screen readers.
 */
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { stripStyles } from './stripStyles';
import type { SideMargins } from './useSideMargins';

interface HomeStripLoaderProps {
  /** In the shape of the cards to come. */
  Placeholder: ComponentType<{ standardWidth: boolean }>;
  standardWidth: boolean;
  margins: SideMargins;
}

const CARDS = [0, 1, 2, 3, 4];

/** Stands for a strip whose cards were never loaded. */
export const HomeStripLoader = ({ Placeholder, standardWidth, margins }: HomeStripLoaderProps) => (
  <View
    aria-hidden
    style={[stripStyles.strip, { paddingStart: margins.start, paddingEnd: margins.end }]}
    testID="home-strip-loader"
  >
    <View style={stripStyles.header}>
      <TRShimmer width={180} height={14} />
      <TRShimmer width={70} height={14} />
    </View>
    <View style={[stripStyles.cards, styles.cards, { marginEnd: -margins.end }]}>
      {CARDS.map((card) => (
        <Placeholder key={card} standardWidth={standardWidth} />
      ))}
    </View>
  </View>
);

/**
 * This row does not scroll. Its negative end margin lets it reach the edge, and what juts out
 * there is cut off.
 */
const styles = StyleSheet.create({ cards: { overflow: 'hidden' } });
