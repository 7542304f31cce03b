import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import type { PairItem } from '@/modules/questions/types';
import { device } from '@/platform/device';
import { LeftToRight } from '@/platform/textFields';
import { touchables } from '@/platform/touchables';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { nameCard, PairCard } from './PairCard';
import type { Card } from './pairing';

interface ColumnProps {
  side: 'left' | 'right';
  cards: Card[];
  /** All cards of the question's column, by which those without a text are numbered. */
  items: PairItem[];
  chosen?: Card;
  /** The other column lies in its shadow. */
  isActive: boolean;
  disabled?: boolean;
  onPress: (card: Card) => void;
}

const Column = ({ side, cards, items, chosen, isActive, disabled, onPress }: ColumnProps) => (
  <View style={[styles.column, !isActive && styles.shaded]}>
    {!isActive && (
      <LinearGradient
        colors={side === 'left' ? [TRANSPARENT, SHADOW] : [SHADOW, TRANSPARENT]}
        start={LEFT}
        end={RIGHT}
        style={[styles.shadow, side === 'left' ? styles.atRightEdge : styles.atLeftEdge]}
      />
    )}
    {cards.map((card) => {
      const isChosen = card === chosen;
      return (
        <TRTouchableOpacity
          key={card.id}
          role="button"
          aria-label={nameCard(card.item, items)}
          {...touchables.tellChosen(isChosen)}
          disabled={disabled}
          onPress={() => onPress(card)}
          testID={`dragndrop_question_${side}_item`}
        >
          <PairCard
            item={card.item}
            {...(isChosen && { borderWidth: Metrics.GRIDx1, borderColor: defaultColors.default.blue.secondary900 })}
            style={!isActive && styles.faint}
          />
        </TRTouchableOpacity>
      );
    })}
  </View>
);

interface PairColumnsProps {
  left: Omit<ColumnProps, 'side' | 'isActive'>;
  right: Omit<ColumnProps, 'side' | 'isActive'>;
}

/** The cards that still wait for a partner. First one of the left column is chosen, then one of the right. */
export const PairColumns = ({ left, right }: PairColumnsProps) => (
  <LeftToRight style={styles.columns}>
    <Column {...left} side="left" isActive={!left.chosen} />
    <Column {...right} side="right" isActive={Boolean(left.chosen)} disabled={!left.chosen} />
  </LeftToRight>
);

const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };
const SHADOW = 'rgba(0, 0, 0, 0.2)';
const TRANSPARENT = 'rgba(0, 0, 0, 0)';

const { semiTransparentLight } = defaultColors.grey;

const styles = StyleSheet.create({
  columns: {
    flexDirection: 'row',
    alignSelf: 'center',
    width: '100%',
    maxWidth: device.isTablet() ? 420 : 350,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: semiTransparentLight,
  },
  column: { flex: 1, gap: Metrics.GRIDx2, padding: Metrics.GRIDx3 },
  shaded: { backgroundColor: semiTransparentLight },
  faint: { opacity: 0.5 },
  shadow: { position: 'absolute', top: 0, bottom: 0, width: 10 },
  // Within a row that reads from the left.
  atLeftEdge: { start: 0 },
  atRightEdge: { end: 0 },
});
