import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  type FocusEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
} from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import trophy from '@/images/illu/learning/trophy.svg';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { ObjectiveLevels } from '@/modules/objectives/types';
import { focus } from '@/platform/focus';
import { screen } from '@/platform/screen';
import { Metrics } from '@/theme/Metrics';
import { clamp } from '@/utils/numbers';
import { Shrinking } from '../shrinking';
import type { Shrunk } from '../shrinking/types';
import { HEIGHTS, PICTURE_SIZE, SMALL, STAR_SIZE } from './sizes';
import { getSnapping } from './snapping';

const ITEM_WIDTH = 18 * Metrics.GRIDx1;

/** Of the levels beside the one in the middle. */
const SCALE_BESIDE = 0.8;
const OPACITY_ABOVE = 0.5;

/** Milliseconds without a movement. Not every browser tells when a swipe has come to rest. */
const REST = 100;

const { scroller, level: levelStop } = getSnapping(ITEM_WIDTH);

type Level = ObjectiveLevels['data'][number];

interface LevelCarouselProps {
  levels: ObjectiveLevels;
  /** The position of the learner's own level, -1 without one. */
  ownIndex: number;
  /** The position of the level in view. */
  index: number;
  onChange: (index: number) => void;
  shrunk: Shrunk;
}

/** The pictures of all levels, of which one stands in the middle. */
export function LevelCarousel({ levels, ownIndex, index, onChange, shrunk }: LevelCarouselProps) {
  const { data, currentLevelXp } = levels;
  const { screenWidth, screenHeight } = useScreenDimensions();
  const view = useRef<ScrollView>(null);
  // The carousel scrolls from left to right in every language: what a browser counts from right to left, devices do not.
  const toPlace = (position: number) => (isRTLMode() ? data.length - 1 - position : position);
  const [start] = useState(() => ({ x: toPlace(index) * ITEM_WIDTH, y: 0 }));
  const [offset] = useState(() => new Animated.Value(start.x));

  const scrollTo = (position: number, animated: boolean) =>
    view.current?.scrollTo({ x: toPlace(position) * ITEM_WIDTH, animated });
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(resting.current), []);
  const findPlace = useEffectEvent(() => {
    clearTimeout(resting.current);
    scrollTo(index, false);
  });
  // A page that was beneath another one may have to find its place again, and so does a device that was turned.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the place depends on the width, and is lost while the screen is too low for levels.
  useLayoutEffect(() => findPlace(), [screenWidth, screenHeight]);

  const follow = ({ nativeEvent: { contentOffset, layoutMeasurement } }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Whoever turns the device moves nothing: the levels only stand as they were drawn for its former width.
    if (layoutMeasurement.width === 0 || screen.getSize().width !== screenWidth) return;
    offset.setValue(contentOffset.x);
    clearTimeout(resting.current);
    const settled = toPlace(clamp(Math.round(contentOffset.x / ITEM_WIDTH), 0, data.length - 1));
    if (settled !== index) resting.current = setTimeout(() => onChange(settled), REST);
  };
  const choose = (position: number) => {
    clearTimeout(resting.current);
    scrollTo(position, true);
    onChange(position);
  };

  return (
    <ScrollView
      ref={view}
      horizontal
      {...scroller}
      contentOffset={start}
      onScroll={follow}
      scrollEventThrottle={16}
      showsHorizontalScrollIndicator={false}
      style={[styles.scroller, scroller.style]}
      contentContainerStyle={[
        isRTLMode() && styles.fromRight,
        // First and last level need room beside them to stand in the middle.
        { width: (data.length - 1) * ITEM_WIDTH + screenWidth, paddingHorizontal: (screenWidth - ITEM_WIDTH) / 2 },
      ]}
      testID="objectives-levels"
    >
      {data.map((level, position) => {
        const middle = toPlace(position) * ITEM_WIDTH;
        const scale = offset.interpolate({
          inputRange: [middle - ITEM_WIDTH, middle, middle + ITEM_WIDTH],
          outputRange: [SCALE_BESIDE, 1, SCALE_BESIDE],
          extrapolate: 'clamp',
        });
        return (
          <Shrinking key={level.levelId} by={shrunk} scale={SMALL.pictures} style={[styles.level, levelStop]}>
            <Animated.View style={{ transform: [{ scale }] }}>
              <LevelPicture
                level={level}
                ownPoints={position === ownIndex ? (currentLevelXp ?? 0) : undefined}
                isAbove={position > ownIndex}
                onPress={() => choose(position)}
              />
            </Animated.View>
          </Shrinking>
        );
      })}
    </ScrollView>
  );
}

interface LevelPictureProps {
  level: Level;
  /** Of the learner, whose own level it then is. */
  ownPoints?: number;
  /** Not reached yet. */
  isAbove: boolean;
  onPress: () => void;
}

function LevelPicture({ level, ownPoints, isAbove, onPress }: LevelPictureProps) {
  const { primary } = useCustomizationColors();
  const { level: title, objectiveLevelImgUrl } = level;
  const isOwn = ownPoints !== undefined;
  const score = isOwn && `${t('oquestion_correction_score')} ${ownPoints}`;
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={[title, score].filter(Boolean).join(', ')}
      onPress={onPress}
      // Whoever goes on with the keyboard takes the carousel along. Safari stops what scrolls as the focus arrives.
      onFocus={(event: FocusEvent) => focus.isByKeyboard(event) && !focus.isKept() && requestAnimationFrame(onPress)}
      style={styles.picture}
      testID="objectives-level"
    >
      <TRImage
        source={objectiveLevelImgUrl ? { uri: objectiveLevelImgUrl } : trophy}
        width={PICTURE_SIZE}
        height={PICTURE_SIZE}
        rounded
        style={isAbove && styles.above}
      />
      {isOwn && <TRIcon name="fa-solid fa-star" size={STAR_SIZE} color={primary} style={styles.star} />}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, height: HEIGHTS.pictures, direction: 'ltr' },
  fromRight: { flexDirection: 'row-reverse' },
  level: { width: ITEM_WIDTH, alignItems: 'center' },
  picture: { alignItems: 'center' },
  above: { opacity: OPACITY_ABOVE },
  star: { marginTop: -STAR_SIZE / 2 },
});
