import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { BackHandler, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { focus } from '@/platform/focus';
import { useValue } from '@/utils/value';
import { AboveAlerts } from './AboveAlerts';
import { AlertLook } from './AlertLook';
import { DeadPlace } from './DeadPlace';
import { findTopWindow, type LayerEntry, layers } from './layers';
import { ignoreSecondPress, notePress } from './secondPress';

/** Hears of every press before anybody else, and leaves it to them. */
function observePress({ nativeEvent }: GestureResponderEvent): boolean {
  notePress(nativeEvent.pageX, nativeEvent.pageY);
  return false;
}

/** Holds the screens and, in front of them, whatever is shown in a layer. */
export function LayersHost({ children }: { children: ReactNode }) {
  const entries = useValue(layers);
  const topWindow = findTopWindow(entries);
  const topIndex = topWindow ? entries.indexOf(topWindow) : -1;
  const hasWindow = topWindow !== undefined;

  useEffect(() => {
    if (!hasWindow) return;
    // Asked anew with every window: the latest listener is the first to hear of it, before any screen.
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      const window = findTopWindow(layers.get());
      window?.onBack?.();
      return window !== undefined;
    });
    return () => subscription.remove();
  }, [hasWindow]);

  return (
    <View style={styles.host} onStartShouldSetResponderCapture={observePress}>
      <View style={styles.host} {...(hasWindow && focus.coveredProps)}>
        {children}
      </View>
      {entries.map((entry, index) => (
        <LayerView key={entry.id} entry={entry} isCovered={index < topIndex} />
      ))}
      <DeadPlace />
      <AlertLook />
    </View>
  );
}

function LayerView({ entry, isCovered }: { entry: LayerEntry; isCovered: boolean }) {
  const view = useRef<View>(null);
  const isWindow = entry.onBack !== undefined;

  // At once: what has just been covered loses the focus before the next frame, and would never get it back.
  useLayoutEffect(() => (isWindow ? focus.enter(view) : undefined), [isWindow]);

  // The press that closes a window may be the first of two.
  useLayoutEffect(() => (isWindow ? ignoreSecondPress : undefined), [isWindow]);

  // No "aria-modal": it would hide the toasts from screen readers. What lies beneath is covered anyway.
  const layer = (
    <View
      ref={view}
      style={[StyleSheet.absoluteFill, styles.layer, entry.isHidden && styles.hidden]}
      role={isWindow ? 'dialog' : undefined}
      aria-label={entry.label}
      // Where a device has no back button, the gesture of its screen reader.
      onAccessibilityEscape={entry.onBack}
      {...(isCovered && focus.coveredProps)}
    >
      {entry.content}
    </View>
  );
  return entry.layer === 'toasts' ? <AboveAlerts>{layer}</AboveAlerts> : layer;
}

const styles = StyleSheet.create({
  host: { flex: 1 },
  layer: { pointerEvents: 'box-none' },
  hidden: { display: 'none' },
});
