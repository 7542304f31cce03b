import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { CoursePicture } from '@/components/cards/CoursePicture/CoursePicture';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { shallowEqual } from '@/utils/shallowEqual';
import { CardData } from './CardData';
import { type CardTrainingType, getCardLayout } from './layouts';
import { CATALOG_LAYOUT_FLAG_WRAPPER_SIZE, ICON_SIZE } from './metrics';
import type { CardPartProps, TrainingCardRecord } from './types';

const Picture = ({ training: { id, image }, layout: { arrangement } }: CardPartProps) => (
  <CoursePicture arrangement={arrangement} uri={image} recyclingKey={String(id)} />
);

/** The card's button already speaks it. */
const Title = ({ training: { title, disabled }, layout, testID }: CardPartProps) => (
  <View
    aria-hidden
    style={[styles.title, layout.arrangement === 'compact' ? styles.rest : { minHeight: layout.titleHeight }]}
    testID={`${testID}${disabled ? '-sequential' : '-free'}`}
  >
    {disabled && <TRIcon name="fa-solid fa-lock-keyhole" size={ICON_SIZE} style={styles.lock} />}
    <TRStyledText
      type="title3"
      useDefaultLineHeight
      numberOfLines={layout.titleLines}
      style={styles.rest}
      testID={`${testID}-title`}
    >
      {title}
    </TRStyledText>
  </View>
);

const GAP = 16;

/** Of the data, each with one line. */
const TWO_ROWS = 50;

const ROOM_AROUND = GAP + 2 * Metrics.CARD_PADDING;

/** All cards of a list are equally high: what a short title leaves goes to the data, whose words can take more lines. */
function Compact(props: CardPartProps) {
  const { titleHeight, dataHeight = TWO_ROWS } = props.layout;
  return (
    <View style={[styles.content, titleHeight !== undefined && { minHeight: titleHeight + dataHeight + ROOM_AROUND }]}>
      <View style={styles.header}>
        <Picture {...props} />
        <Title {...props} />
      </View>
      <CardData {...props} />
    </View>
  );
}

const Side = (props: CardPartProps) => (
  <View style={[styles.content, styles.beside]}>
    <View style={styles.untouched}>
      <Picture {...props} />
    </View>
    <View style={styles.column}>
      <Title {...props} />
      <CardData {...props} />
    </View>
  </View>
);

const Banner = (props: CardPartProps) => (
  <>
    <View style={styles.untouched}>
      <Picture {...props} />
      {props.training.isRecommended && (
        <View style={styles.flag}>
          <TRIcon name="fa-solid fa-flag" size={ICON_SIZE} />
        </View>
      )}
    </View>
    <View style={styles.content}>
      <Title {...props} />
      <CardData {...props} />
    </View>
  </>
);

const ARRANGEMENTS = { compact: Compact, side: Side, banner: Banner };

interface CardContentProps {
  training: TrainingCardRecord;
  cardType: CardTrainingType;
  testID?: string;
}

/** Everything on the card, drawn again only when it says something else: lists often make all their records anew. */
export const CardContent = memo(
  function CardContent({ training, cardType, testID = '' }: CardContentProps) {
    const layout = getCardLayout(cardType);
    const Arrangement = ARRANGEMENTS[layout.arrangement];
    return <Arrangement training={training} layout={layout} testID={testID} />;
  },
  (a, b) => a.cardType === b.cardType && a.testID === b.testID && shallowEqual(a.training, b.training),
);

// Presses go through to what lies beneath the content, except on the heart.
const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  content: { ...StyleSheet.flatten(cardButtonStyles.content), pointerEvents: 'box-none' },
  header: { flexGrow: 1, flexDirection: 'row', gap: GAP, pointerEvents: 'none' },
  beside: { flexDirection: 'row', gap: GAP },
  column: { flex: 1, pointerEvents: 'box-none' },
  // Without the least width a long word makes the text wider than the room.
  rest: { flex: 1, minWidth: 0 },
  // A text as high as the room would show the next line too.
  title: { flexDirection: 'row', alignItems: 'flex-start', pointerEvents: 'none' },
  lock: { marginTop: 3, marginEnd: 8 },
  flag: {
    position: 'absolute',
    top: 16,
    end: 16,
    alignItems: 'center',
    justifyContent: 'center',
    width: CATALOG_LAYOUT_FLAG_WRAPPER_SIZE,
    height: CATALOG_LAYOUT_FLAG_WRAPPER_SIZE,
    borderRadius: CATALOG_LAYOUT_FLAG_WRAPPER_SIZE / 2,
    backgroundColor: defaultColors.foundations.white,
  },
});
