import { memo, useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { getCardTrainingStyleForMainLists } from '@/components/courses/TRCardTraining/cellStyle';
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { stripStyles } from '@/components/courses/TRCatalogTrainingListHorizontal/stripStyles';
import { useHasRoomBeside } from '@/components/hooks/useCardOrientation';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { CatalogBar, TRCatalogLoaderCard } from './TRCatalogLoaderCard';

const isTablet = device.isTablet();
const CARDS = [0, 1, 2, 3, 4];
const CARD_TYPE = isTablet
  ? CardTrainingTypes.CARD_TRAINING_CATALOG_TABLET
  : CardTrainingTypes.CARD_TRAINING_CATALOG_LANDSCAPE;
const MOST_LINES = isTablet ? 2 : 3;

/** The widths of a title's lines. All but the last are full. */
function drawTitle(): DimensionValue[] {
  const fullLines = Math.floor(Math.random() * MOST_LINES);
  return [...Array.from({ length: fullLines }, () => '100%' as const), `${20 + Math.random() * 80}%`];
}

function Card() {
  // Drawn anew with each drawing, the lines would jump.
  const [title] = useState(drawTitle);
  return <TRCatalogLoaderCard cardType={CARD_TYPE} title={title} flexWidth />;
}

/** Stands for the whole catalogue while it is being loaded, in the columns that it will have. */
export const CatalogGridLoader = memo(function CatalogGridLoader({
  paddingHorizontal = 0,
}: {
  paddingHorizontal?: number;
}) {
  const isLandscape = useHasRoomBeside();
  const numColumns = 1 + Number(isTablet) + Number(isLandscape);
  const rows = CARDS.filter((card) => card % numColumns === 0);

  return (
    <View style={[stripStyles.strip, styles.grid, { paddingHorizontal }]} aria-hidden testID="catalog_grid_loader">
      <CatalogBar width={110} />
      {rows.map((first) => (
        <View key={first} style={styles.row}>
          {CARDS.slice(first, first + numColumns).map((card) => (
            <View
              key={card}
              style={
                numColumns === 1
                  ? styles.cell
                  : getCardTrainingStyleForMainLists(card, CARDS.length, isLandscape, numColumns, true)
              }
            >
              <Card />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  grid: { gap: Spacing.SMALLER_PADDING },
  row: { flexDirection: 'row' },
  cell: { flex: 1 },
});
