import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { STRIP_CARD_TYPE, stripStyles } from '@/components/courses/TRCatalogTrainingListHorizontal/stripStyles';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { CatalogBar, TRCatalogLoaderCard } from './TRCatalogLoaderCard';

const isTablet = device.isTablet();
const CARDS = [0, 1, 2, 3, 4];
const TITLE = ['100%'] as const;

/** Stands for one of the catalogue's horizontal lists while it is being loaded. */
export const CatalogStripLoader = memo(function CatalogStripLoader({
  paddingHorizontal = 0,
}: {
  paddingHorizontal?: number;
}) {
  const isLandscape = useIsLandscape();
  return (
    <View style={stripStyles.strip} aria-hidden testID="catalog_strip_loader">
      <View style={[stripStyles.titleRow, { paddingHorizontal }]}>
        <CatalogBar width={130} />
        <CatalogBar width={80} />
      </View>
      <View style={[styles.cards, { paddingHorizontal }]}>
        {CARDS.map((card) => (
          <TRCatalogLoaderCard
            key={card}
            cardType={STRIP_CARD_TYPE}
            title={TITLE}
            standardWidth={isTablet || isLandscape}
          />
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  cards: { ...StyleSheet.flatten(stripStyles.card), flexDirection: 'row', gap: Metrics.GRIDx2, overflow: 'hidden' },
});
