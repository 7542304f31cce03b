import { useEffect } from 'react';
import { type LayoutChangeEvent, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { focus } from '@/platform/focus';
import { highContrast } from '@/platform/highContrast';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { createDrag } from './createDrag';
import { SheetBackdrop } from './SheetBackdrop';
import { SheetHandleArea } from './SheetHandleArea';
import type { SheetPanelProps } from './types';

/** Shorter than the time after which an owner takes the panel away. */
const MOVE = { duration: 180 };
/** The ground goes on below the panel, which may be dragged up, and the bar of the handle stands above it. */
const BELOW = 100;
const ABOVE = 2 * Spacing.SMALLER_PADDING;

export function SheetPanel({
  isOpen,
  onClose,
  topInset = 0,
  bottomInset = 0,
  detached = false,
  enableContentPanningGesture = true,
  enableHandlePanningGesture = true,
  enableOverDrag = false,
  enablePanDownToClose = false,
  enableDynamicSizing = true,
  enableBackDropClose = true,
  onHeight,
  animateOnMount = true,
  animationConfigs = MOVE,
  keyboardBehavior = 'interactive',
  keyboardBlurBehavior = 'none',
  style,
  backgroundStyle,
  handleStyle,
  handleIndicatorStyle,
  renderHandleComponent = SheetHandleArea,
  backdropColor,
  renderBackdrop,
  renderFooter,
  children,
}: SheetPanelProps) {
  const { isKeyboardOpened, keyboardSpace } = useKeyboard();
  const windowHeight = useWindowDimensions().height;
  const bottom = bottomInset + (isKeyboardOpened ? keyboardSpace : 0);
  // The keyboard's height stays known after it has closed.
  const wasExtended = keyboardBlurBehavior === 'none' && keyboardSpace > 0;
  const isExtended = keyboardBehavior !== 'interactive' && (isKeyboardOpened || wasExtended);

  const progress = useSharedValue(isOpen && !animateOnMount ? 1 : 0);
  const height = useSharedValue(windowHeight);
  useEffect(() => progress.set(withTiming(isOpen ? 1 : 0, animationConfigs)), [isOpen, animationConfigs, progress]);

  const place = useAnimatedStyle(() => ({
    transform: [{ translateY: (1 - progress.get()) * (height.get() + bottom + ABOVE) }],
  }));

  const dragSettings = { progress, height, enableOverDrag, enablePanDownToClose, onClose, animationConfigs };
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.stage, !isOpen && styles.passing]}
      {...(!isOpen && focus.coveredProps)}
    >
      {renderBackdrop ? (
        renderBackdrop({ progress, onPress: enableBackDropClose ? onClose : undefined })
      ) : (
        <SheetBackdrop progress={progress} color={backdropColor} />
      )}
      <View style={[styles.room, { top: topInset, bottom }]}>
        <Animated.View
          onLayout={({ nativeEvent }: LayoutChangeEvent) => {
            height.set(nativeEvent.layout.height);
            onHeight?.(nativeEvent.layout.height);
          }}
          style={[styles.panel, (isExtended || !enableDynamicSizing) && styles.filling, style, place]}
          testID="sheet-panel"
        >
          <View style={[StyleSheet.absoluteFill, styles.ground, !detached && styles.goingOn, backgroundStyle]} />
          <GestureDetector gesture={createDrag(enableHandlePanningGesture, dragSettings)}>
            <View>{renderHandleComponent({ style: handleStyle, indicatorStyle: handleIndicatorStyle })}</View>
          </GestureDetector>
          <GestureDetector gesture={createDrag(enableContentPanningGesture, dragSettings)}>
            <View style={styles.content}>{children}</View>
          </GestureDetector>
          {!isKeyboardOpened && renderFooter?.()}
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { ...focus.steadyFrame, pointerEvents: 'box-none' },
  passing: { pointerEvents: 'none' },
  room: { position: 'absolute', start: 0, end: 0, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  panel: { maxHeight: '100%' },
  filling: { height: '100%' },
  ground: {
    ...highContrast.hiddenEdge,
    backgroundColor: defaultColors.foundations.white,
    borderTopStartRadius: 20,
    borderTopEndRadius: 20,
  },
  goingOn: { bottom: -BELOW },
  content: { flexGrow: 1, flexShrink: 1 },
});
