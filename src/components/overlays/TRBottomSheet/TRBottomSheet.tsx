import type { Ref } from 'react';
import { TRBottomSheetContainer } from '@/components/overlays/TRBottomSheetContainer/TRBottomSheetContainer';
import type { SheetHandle, SheetPanelProps } from '@/components/overlays/TRBottomSheetContainer/types';
import { useSheet } from '@/components/overlays/TRBottomSheetContainer/useSheet';
import { usePreparedSheetPanel } from '@/components/overlays/TRBottomSheetContainer/useSheetPanel';
import { doNothing } from '@/utils/doNothing';

interface TRBottomSheetProps extends Omit<SheetPanelProps, 'isOpen' | 'onClose' | 'backdropColor'> {
  ref?: Ref<SheetHandle>;
  /** Draws it above the screens, their headers and the tab bar. */
  inFront?: boolean;
  /** Told when the sheet is shown, and when it has gone. */
  onChangeVisible?: (isVisible: boolean) => void;
  /** Without effect: the panel keeps clear of the keyboard by itself. */
  android_keyboardInputMode?: 'adjustPan' | 'adjustResize';
}

/** A sheet for any content. Its owner opens and closes it through the reference. */
export function TRBottomSheet({ ref, onChangeVisible = doNothing, ...props }: TRBottomSheetProps) {
  usePreparedSheetPanel();
  const sheet = useSheet(ref, { opensAtOnce: false, onChangeVisible, onClosing: () => sheet.hide() });
  if (sheet.state === 'hidden') return null;
  return <TRBottomSheetContainer {...props} isOpen={sheet.state === 'open'} onClose={sheet.close} />;
}
