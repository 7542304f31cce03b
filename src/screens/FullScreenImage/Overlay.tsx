import { useRef } from 'react';
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { BACKGROUND_COLOR } from '@/components/players/TRVideoPlayer/constants';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { focus } from '@/platform/focus';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import type { RouteParams } from '@/utils/navigation/routeParams';

interface OverlayProps extends Pick<RouteParams['FullScreenImage'], 'user' | 'messageDateCreated'> {
  isShown: boolean;
  opacity: Animated.Value;
  index: number;
  count: number;
  /** A film has a bar of its own below the position. */
  isOverFilm: boolean;
  onGo: (index: number) => void;
}

const { white } = defaultColors.foundations;

export const INDEX_HEIGHT = 40;

/** Points that a finger goes to lead on. */
const SWIPE = 40;

/** The thumb often begins a swipe on an arrow, or on another part of the overlay, from where it moves no attachment. */
function useSwipe(onSwipe: (step: -1 | 1) => void) {
  const start = useRef(0);
  const readPlace = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0]?.pageX ?? start.current;
  return {
    onTouchStart: (event: GestureResponderEvent) => {
      start.current = readPlace(event);
    },
    onTouchEnd: (event: GestureResponderEvent) => {
      const way = (readPlace(event) - start.current) * (isRTLMode() ? -1 : 1);
      if (Math.abs(way) >= SWIPE) onSwipe(way < 0 ? 1 : -1);
    },
  };
}

/** Who has sent the attachments, where one is among them, and the ways to the neighbours. */
export function Overlay({ isShown, opacity, index, count, isOverFilm, onGo, user, messageDateCreated }: OverlayProps) {
  const { bottom } = useSafeAreaInsets();
  const statusBarHeight = useStatusBarHeight();
  const isLandscape = useIsLandscape();
  const swipe = useSwipe((step) => {
    if (index + step >= 0 && index + step < count) onGo(index + step);
  });
  return (
    <Animated.View
      {...swipe}
      style={[StyleSheet.absoluteFill, isShown ? styles.shown : styles.hidden, { opacity }]}
      {...(!isShown && focus.coveredProps)}
      testID="file-fullscreen-overlay"
    >
      <View style={[styles.top, { paddingTop: isLandscape ? 0 : statusBarHeight }]}>
        <TRBackButton color={white} />
        <TRAvatar width={36} imageUrl={user?.imageUrl} removeBackgroundColor />
        <View style={styles.names}>
          <TRStyledText type="bold" color={white} numberOfLines={2}>
            {user?.displayName}
          </TRStyledText>
          <TRStyledText type="s" color={white}>
            {messageDateCreated}
          </TRStyledText>
        </View>
      </View>
      {index > 0 && <Arrow direction="previous" onPress={() => onGo(index - 1)} />}
      {index < count - 1 && <Arrow direction="next" onPress={() => onGo(index + 1)} />}
      <View style={[styles.index, { paddingBottom: bottom }, !isOverFilm && styles.dimmed]}>
        <TRStyledText type="s" align="center" color={white}>
          {`${index + 1} / ${count}`}
        </TRStyledText>
      </View>
    </Animated.View>
  );
}

function Arrow({ direction, onPress }: { direction: 'previous' | 'next'; onPress: () => void }) {
  const isPrevious = direction === 'previous';
  const inset = Spacing.NORMAL_PADDING + (useIsLandscape() ? DeviceInsets.getHorizontalSpace() : 0);
  return (
    <View style={[styles.arrowPlace, isPrevious ? { start: inset } : { end: inset }]}>
      <TRTouchableOpacity
        role="button"
        aria-label={t(direction)}
        onPress={onPress}
        style={styles.arrow}
        testID={`file-fullscreen-${direction}`}
      >
        <TRIcon
          name={isPrevious ? 'fa-solid fa-chevron-left' : 'fa-solid fa-chevron-right'}
          size={21}
          color={white}
          style={isRTLMode() && styles.mirrored}
        />
      </TRTouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  shown: { pointerEvents: 'box-none' },
  hidden: { pointerEvents: 'none' },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    minHeight: 64,
    paddingEnd: Spacing.NORMAL_PADDING,
    backgroundColor: BACKGROUND_COLOR,
  },
  names: { flex: 1 },
  arrowPlace: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'box-none' },
  arrow: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 56,
    height: 56,
    borderRadius: 28,
    backgroundColor: BACKGROUND_COLOR,
  },
  mirrored: { transform: [{ scaleX: -1 }] },
  index: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 0,
    justifyContent: 'center',
    minHeight: INDEX_HEIGHT,
    pointerEvents: 'none',
  },
  dimmed: { backgroundColor: BACKGROUND_COLOR },
});
