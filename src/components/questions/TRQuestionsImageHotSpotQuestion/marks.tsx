import type { Ref } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { t } from '@/i18n/i18n';
import type { AreaSize } from '@/modules/questions/selectors/hotSpots';
import type { Marker } from '@/modules/questions/types';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { takeArrowKeys } from '@/utils/arrowKeys';
import { speakMark } from '../spokenMarks';
import { Motion } from './Motion';
import { moveMarker } from './moveMarker';

interface MarkProps {
  marker: Marker;
  /** From 1. */
  number: number;
}

interface PlacedMarkProps extends MarkProps {
  ref?: Ref<View>;
  disabled: boolean;
  onPress: () => void;
  onMove: (marker: Marker) => void;
}

const toPercent = (share: number): DimensionValue => `${100 * share}%`;

const toPlace = ({ x, y }: Marker) => ({ top: toPercent(y), start: toPercent(x) });

const speak = ({ marker: { x, y }, number }: MarkProps): string =>
  `${number}: ${Math.round(100 * x)} %, ${Math.round(100 * y)} %`;

/** Can be taken away, and moved by the arrow keys. */
export const PlacedMark = ({ ref, marker, number, disabled, onPress, onMove }: PlacedMarkProps) => (
  <View {...takeArrowKeys((key) => onMove(moveMarker(marker, key)))} style={[styles.mark, toPlace(marker)]}>
    <TRTouchableOpacity
      ref={ref}
      role="button"
      aria-label={speak({ marker, number })}
      delayPressIn={200}
      disabled={disabled}
      onPress={onPress}
      style={styles.round}
      testID={`imagehotspot-marker-${number}`}
    >
      <Motion kind="pulse">
        <View style={styles.disc} />
      </Motion>
    </TRTouchableOpacity>
  </View>
);

/** What the learner has marked, with whether it is right. */
export const CorrectedMark = ({ marker, number, isHit }: MarkProps & { isHit: boolean }) => (
  <View
    accessible
    role="img"
    aria-label={speakMark(speak({ marker, number }), isHit ? 'right' : 'wrong')}
    style={[styles.mark, toPlace(marker)]}
  >
    <TRStateBox status={isHit ? 'done' : 'fails'} size={SIZE} />
  </View>
);

/** Where a marker is right. */
export const ExpectedArea = ({ corner, size }: { corner: Marker; size: AreaSize }) => (
  <View
    accessible
    role="img"
    aria-label={t('correction')}
    style={[styles.area, toPlace(corner), { width: toPercent(size.width), height: toPercent(size.height) }]}
  />
);

const { contextual, foundations, pills } = defaultColors;
const SIZE = 20;

const styles = StyleSheet.create({
  mark: { position: 'absolute', marginTop: -SIZE / 2, marginStart: -SIZE / 2 },
  // As the ring around it, when it has the focus.
  round: { borderRadius: SIZE / 2 },
  disc: {
    ...highContrast.hiddenEdge,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: pills.upcoming,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.5)',
  },
  area: {
    position: 'absolute',
    borderWidth: 1.4,
    borderColor: foundations.outlineCards,
    backgroundColor: contextual.quizGoodAnswer,
    opacity: 0.5,
    // The picture beneath can be enlarged.
    pointerEvents: 'none',
  },
});
