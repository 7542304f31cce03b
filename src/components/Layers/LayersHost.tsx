import { type ReactNode, useEffect, useRef, useSyncExternalStore } from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import { focus } from '@/platform/focus';
import { findTopWindow, type LayerEntry, layers } from './layers';

/** Holds the screens and, in front of them, whatever is shown in a layer. */
export function LayersHost({ children }: { children: ReactNode }) {
  const entries = useSyncExternalStore(layers.subscribe, layers.getEntries, layers.getEntries);
  const topWindow = findTopWindow(entries);
  const topIndex = topWindow ? entries.indexOf(topWindow) : -1;
  const hasWindow = topWindow !== undefined;

  useEffect(() => {
    if (!hasWindow) return;
    // Asked anew with every window: the latest listener is the first to hear of it, before any screen.
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      const window = findTopWindow(layers.getEntries());
      window?.onBack?.();
      return window !== undefined;
    });
    return () => subscription.remove();
  }, [hasWindow]);

  return (
    <View style={styles.host}>
      <View style={styles.host} {...(hasWindow && focus.coveredProps)}>
        {children}
      </View>
      {entries.map((entry, index) => (
        <LayerView key={entry.id} entry={entry} isCovered={index < topIndex} />
      ))}
    </View>
  );
}

function LayerView({ entry, isCovered }: { entry: LayerEntry; isCovered: boolean }) {
  const view = useRef<View>(null);
  const isWindow = entry.onBack !== undefined;

  useEffect(() => (isWindow ? focus.enter(view) : undefined), [isWindow]);

  return (
    <View
      ref={view}
      style={[StyleSheet.absoluteFill, styles.layer]}
      aria-modal={isWindow}
      {...(isCovered && focus.coveredProps)}
    >
      {entry.content}
    </View>
  );
}

const styles = StyleSheet.create({
  host: { flex: 1 },
  layer: { pointerEvents: 'box-none' },
});
