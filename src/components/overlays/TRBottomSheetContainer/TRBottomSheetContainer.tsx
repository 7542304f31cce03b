import { type ReactNode, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { BackHandler, Pressable, StyleSheet, View } from 'react-native';
import { Layer } from '@/components/overlays/Layers/Layer';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { t } from '@/i18n/i18n';
import { focus } from '@/platform/focus';
import { doNothing } from '@/utils/doNothing';
import type { SheetPanelProps } from './types';
import { useSheetPanel } from './useSheetPanel';

interface TRBottomSheetContainerProps extends SheetPanelProps {
  /** Draws it above the screens, their headers and the tab bar. */
  inFront?: boolean;
  /** Its name for screen readers. */
  label?: string;
  /** What Escape and the back button do, if that is not the same as a press beside the panel. */
  onBack?: () => void;
  /** The screen stays in use beside the panel: presses reach it there, and so does the back button. */
  isBesideScreen?: boolean;
}

/** A panel that comes up over the lower edge, in front of a dimmed ground. */
export function TRBottomSheetContainer({
  inFront = false,
  label,
  onBack,
  isBesideScreen = false,
  ...panel
}: TRBottomSheetContainerProps) {
  const { isOpen, onClose, enableBackDropClose = true } = panel;
  const closeBeside = enableBackDropClose ? onClose : undefined;
  const goBack = onBack ?? (isBesideScreen ? undefined : closeBeside);
  const Panel = useSheetPanel();
  const content = (
    <>
      {isOpen && !isBesideScreen && <Surroundings onPress={closeBeside} />}
      {Panel && <Panel {...panel} />}
    </>
  );

  if (!inFront) {
    return (
      <Place isOpen={isOpen} onBack={goBack} label={label}>
        {content}
      </Place>
    );
  }
  return (
    <Layer name="sheets" onBack={isOpen ? (goBack ?? doNothing) : undefined} label={label}>
      {content}
    </Layer>
  );
}

/** What lies beside the panel. It is there before the panel, whose code may still be on its way. */
function Surroundings({ onPress }: { onPress?: () => void }) {
  if (!onPress) return <View style={StyleSheet.absoluteFill} />;
  return (
    // No stop for the Tab key: Enter would close the sheet.
    <Pressable
      role="button"
      aria-label={t('close')}
      tabIndex={-1}
      onPress={onPress}
      style={StyleSheet.absoluteFill}
      testID="sheet-backdrop"
    />
  );
}

interface PlaceProps {
  isOpen: boolean;
  onBack?: () => void;
  label?: string;
  children: ReactNode;
}

/** Covers only the screen that it belongs to. */
function Place({ isOpen, onBack, label, children }: PlaceProps) {
  const view = useRef<View>(null);
  const goBack = useEffectEvent(() => {
    onBack?.();
    return onBack !== undefined;
  });

  useLayoutEffect(() => (isOpen ? focus.enter(view) : undefined), [isOpen]);
  // The press that closes it may be the first of two, and a card lies beneath.
  useLayoutEffect(() => (isOpen ? ignoreSecondPress : undefined), [isOpen]);
  // Ends when the tab is hidden. Other effects end only when somebody returns to it.
  useLayoutEffect(() => {
    if (!isOpen) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => goBack());
    return () => subscription.remove();
  }, [isOpen]);

  return (
    <View
      ref={view}
      role={isOpen ? 'dialog' : undefined}
      aria-label={label}
      style={[StyleSheet.absoluteFill, styles.place]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ place: { pointerEvents: 'box-none', outlineWidth: 0 } });
