import { type Ref, useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TRBottomSheetContainer } from '@/components/overlays/TRBottomSheetContainer/TRBottomSheetContainer';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { useSheet } from '@/components/overlays/TRBottomSheetContainer/useSheet';
import { usePreparedSheetPanel } from '@/components/overlays/TRBottomSheetContainer/useSheetPanel';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { EVENTS, EventBus } from '@/services/EventBus';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { BoxContent } from './BoxContent';
import type { BoxContentProps, SheetAction } from './types';

export { PADDING_HORIZONTAL, TABLET_PADDING_HORIZONTAL, TABLET_PADDING_LANDSCAPE_HORIZONTAL } from './paddings';

interface TRBottomSheetBoxProps extends BoxContentProps {
  ref?: Ref<SheetHandle>;
  /** Draws it above the screens, their headers and the tab bar. */
  inFront?: boolean;
  /** Keeps clear of the device's lower edge. Above the tab bar there is no need to. */
  withBottomSpace?: boolean;
  /** Told when the box starts to close, whoever closes it. */
  onClose?: () => void;
  /** Told when the box is shown, and when `hide` has taken it away. */
  onVisibilityChanged?: (isVisible: boolean) => void;
}

/** Milliseconds between the press of a row and its callback. */
const PRESS_DELAY = 100;

/** A sheet that lists actions. Its owner opens and closes it through the reference. */
export function TRBottomSheetBox({
  ref,
  inFront = false,
  withBottomSpace = true,
  onClose,
  onVisibilityChanged = doNothing,
  ...content
}: TRBottomSheetBoxProps) {
  usePreparedSheetPanel();
  const { state, hide, close, turn } = useSheet(ref, {
    opensAtOnce: true,
    onChangeVisible: onVisibilityChanged,
    onClosing: () => {
      onClose?.();
      EventBus.emit(EVENTS.ON_HIDE_BOTTOM_SHEET_ACTIONS);
    },
  });
  useTurns(turn);
  const callLater = useLater();
  const insets = useSafeAreaInsets();
  const [heights, setHeights] = useState({ room: 0, content: 0 });

  if (state === 'hidden') return null;

  const press = ({ keepVisibleByPressing, onPress }: SheetAction) => {
    if (!keepVisibleByPressing) hide();
    if (onPress) callLater(onPress);
  };
  const isTooHigh = heights.content > heights.room + 1;
  return (
    <TRBottomSheetContainer
      inFront={inFront}
      label={content.title}
      isOpen={state === 'open'}
      onClose={close}
      // Keeps the handle in view, and something to press outside.
      topInset={insets.top + Spacing.BIGGER_PADDING}
      enablePanDownToClose
      enableOverDrag={content.renderCustomContent !== undefined}
      // A finger on rows that scroll cannot drag the panel too.
      enableContentPanningGesture={!isTooHigh}
    >
      <ScrollView
        contentContainerStyle={{ paddingBottom: withBottomSpace ? insets.bottom : 0 }}
        keyboardShouldPersistTaps="handled"
        nestedScrollEnabled
        onContentSizeChange={(_, height) => setHeights((former) => ({ ...former, content: height }))}
        onLayout={({ nativeEvent }) => setHeights((former) => ({ ...former, room: nativeEvent.layout.height }))}
        scrollEnabled={isTooHigh}
      >
        <BoxContent {...content} onPress={press} />
      </ScrollView>
    </TRBottomSheetContainer>
  );
}

function useTurns(onTurn: () => void): void {
  const orientation = useScreenOrientation();
  const former = useRef(orientation);
  useEffect(() => {
    if (former.current !== orientation) onTurn();
    former.current = orientation;
  }, [orientation, onTurn]);
}

/** What is still to be called when the box goes away never is. */
function useLater(): (callback: () => void) => void {
  const [timers] = useState(() => new Set<ReturnType<typeof setTimeout>>());
  useEffect(() => () => timers.forEach(clearTimeout), [timers]);
  return (callback) => timers.add(setTimeout(callback, PRESS_DELAY));
}
