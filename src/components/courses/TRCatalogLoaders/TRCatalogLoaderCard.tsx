import { type DimensionValue, StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { CardFrame, type CardWidth } from '@/components/cards/CardFrame/CardFrame';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { type CardTrainingType, getCardLayout } from '@/components/courses/TRCardTraining/layouts';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

interface TRCatalogLoaderCardProps extends Pick<CardWidth, 'flexWidth' | 'standardWidth'> {
  /** Of the card that will stand there. */
  cardType: CardTrainingType;
  /** The widths of the title's lines. */
  title: readonly DimensionValue[];
  /** The card tells how far the learner is. */
  hasProgress?: boolean;
}

const isTablet = device.isTablet();

/** Laid out as the card of a course. */
export function TRCatalogLoaderCard({ cardType, title, hasProgress = false, ...width }: TRCatalogLoaderCardProps) {
  const { titleHeight = 88, dataHeight = 50 } = getCardLayout(cardType);
  return (
    <CardFrame {...width}>
      {isTablet && <TRShimmer width="100%" height={168} borderRadius={0} />}
      <View style={cardButtonStyles.content}>
        <View style={styles.header}>
          {!isTablet && <TRShimmer width={48} height={48} borderRadius={Spacing.BORDER_RADIUS} />}
          <View style={[styles.title, { minHeight: titleHeight }]}>
            {title.map((line, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: The lines never change their order.
              <CatalogBar key={index} width={line} />
            ))}
          </View>
        </View>
        <View style={[styles.data, { height: dataHeight }]}>
          {hasProgress && <CatalogBar width="60%" />}
          <View style={styles.row}>
            <CatalogBar width={100} />
            <View style={styles.duration}>
              <TRShimmer width={16} height={16} borderRadius={16} />
              <CatalogBar width={50} />
            </View>
          </View>
        </View>
      </View>
    </CardFrame>
  );
}

/** Stands for a line of text. */
export const CatalogBar = ({ width }: { width: DimensionValue }) => (
  <TRShimmer width={width} height={15} borderRadius={Spacing.BORDER_RADIUS} />
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', gap: Spacing.NORMAL_PADDING },
  title: { flex: 1, gap: Spacing.SMALLER_PADDING },
  data: { justifyContent: 'flex-end', gap: 14, marginTop: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  duration: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
});
