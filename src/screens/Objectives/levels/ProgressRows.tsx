import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { ObjectiveLevels } from '@/modules/objectives/types';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Shrinking } from '../shrinking';
import type { Shrunk } from '../shrinking/types';
import { getTextMessage, getWidthAndProgress } from './progress';
import { HEIGHTS, RISES, SMALL } from './sizes';

/** Milliseconds in which the rows slide to another level. */
const SLIDE = 700;

/** In points. So far from the edges stand the marks of the level in view and of the next one. */
const MARK_MARGIN = 40;
const MARK_WIDTH = 2;
const LABEL_WIDTH = 2 * MARK_MARGIN;

interface ProgressRowsProps {
  levels: ObjectiveLevels;
  /** The position of the level in view. */
  index: number;
  shrunk: Shrunk;
}

/**
 * The way from the level in view to the next one. Bar, marks and what is written below them have a cell for each level, and
 * slide by three different widths.
 */
export function ProgressRows({ levels, index, shrunk }: ProgressRowsProps) {
  const { data, currentUserLevel, currentLevelXp } = levels;
  const points = currentLevelXp ?? 0;
  const { primary } = useCustomizationColors();
  const { screenWidth: barWidth } = useScreenDimensions(true);
  const markDistance = barWidth - 2 * MARK_MARGIN;

  const [position] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(position, { toValue: index, duration: SLIDE, useNativeDriver: false }).start();
  }, [position, index]);
  const slideBy = (width: number) => ({
    transform: [{ translateX: Animated.multiply(position, isRTLMode() ? width : -width) }],
  });

  return (
    <>
      <Shrinking by={shrunk} rise={RISES.bar} scaleY={SMALL.bar} style={styles.bar} testID="objectives-levels-bar">
        <Animated.View style={[styles.row, slideBy(barWidth)]}>
          {data.map(({ levelId, nextLevelRequiredPoints: next, pointsrequired }, place) => {
            const { width, progress } = getWidthAndProgress(points, next, pointsrequired, barWidth);
            const isRounded = progress < 1 && points !== pointsrequired && Boolean(next);
            return (
              <View
                key={levelId}
                style={[
                  styles.fill,
                  isRounded && styles.rounded,
                  // A browser would ignore a negative width, and fill something.
                  { start: place * barWidth, width: Math.max(width, 0), backgroundColor: primary },
                ]}
              />
            );
          })}
        </Animated.View>
        <Shrinking by={shrunk} isFading style={styles.row}>
          <Animated.View style={[styles.row, slideBy(markDistance)]}>
            {data.map(({ levelId, pointsrequired }, place) => (
              <View
                key={levelId}
                style={[
                  styles.mark,
                  { start: MARK_MARGIN + place * markDistance },
                  { backgroundColor: points >= pointsrequired ? defaultColors.foundations.white : primary },
                ]}
              />
            ))}
          </Animated.View>
        </Shrinking>
      </Shrinking>
      <Shrinking by={shrunk} rise={RISES.notes} isFading style={styles.notes}>
        <Animated.View style={[styles.row, slideBy(markDistance)]}>
          {data.map(({ levelId, pointsrequired }, place) => (
            <View
              key={levelId}
              style={[styles.label, { start: place * markDistance }]}
              // The learner hears of the level in view alone.
              {...(place !== index && focus.coveredProps)}
            >
              <TRStyledText type="s" color="primary" align="center" numberOfLines={2} useDefaultLineHeight>
                {`${pointsrequired} ${t('points', { count: pointsrequired })}`}
              </TRStyledText>
            </View>
          ))}
        </Animated.View>
        <Animated.View style={[styles.row, slideBy(barWidth)]}>
          {data.map(({ levelId, pointsrequired }, place) => (
            <View
              key={levelId}
              style={[styles.message, { start: place * barWidth + LABEL_WIDTH, width: barWidth - 2 * LABEL_WIDTH }]}
              {...(place !== index && focus.coveredProps)}
            >
              <TRStyledText
                type="title1"
                color={defaultColors.default.blue.secondary900}
                align="center"
                numberOfLines={2}
                testID={place === index ? 'objectives-levels-message' : undefined}
              >
                {getTextMessage(data[place + 1]?.pointsrequired, points, pointsrequired, currentUserLevel, levelId)}
              </TRStyledText>
            </View>
          ))}
        </Animated.View>
      </Shrinking>
    </>
  );
}

const styles = StyleSheet.create({
  bar: { height: HEIGHTS.bar, overflow: 'hidden', backgroundColor: defaultColors.default.blue[50] },
  row: StyleSheet.absoluteFill,
  fill: { position: 'absolute', height: '100%' },
  rounded: { borderEndEndRadius: Metrics.BORDER_RADIUS_ROUNDED, borderStartEndRadius: Metrics.BORDER_RADIUS_ROUNDED },
  mark: { position: 'absolute', width: MARK_WIDTH, height: '100%' },
  notes: { height: HEIGHTS.notes },
  label: { position: 'absolute', top: 8, width: LABEL_WIDTH },
  message: { position: 'absolute', top: 8 },
});
