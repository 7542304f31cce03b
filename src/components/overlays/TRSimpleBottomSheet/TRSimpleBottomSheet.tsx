import { memo, type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRBottomSheetContainer } from '@/components/overlays/TRBottomSheetContainer/TRBottomSheetContainer';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';

interface TRSimpleBottomSheetProps {
  ref?: Ref<SheetHandle>;
  renderContent: () => ReactNode;
  height?: number;
}

/** A sheet of one height, always drawn. */
export const TRSimpleBottomSheet = memo(function TRSimpleBottomSheet({
  ref,
  renderContent,
  height = 200,
}: TRSimpleBottomSheetProps) {
  const [isOpen, setOpen] = useState(false);
  const hide = () => setOpen(false);
  useImperativeHandle(ref, () => ({ show: () => setOpen(true), hide: () => setOpen(false) }), []);

  const isLandscape = useIsLandscape();
  const paddingHorizontal = Metrics.PAGE_PADDING + (isLandscape ? DeviceInsets.getHorizontalSpace() : 0);
  return (
    <TRBottomSheetContainer
      isOpen={isOpen}
      onClose={hide}
      enablePanDownToClose
      style={{ height }}
      backgroundStyle={styles.ground}
      handleIndicatorStyle={styles.bar}
      backdropColor={defaultColors.black}
    >
      <View style={[styles.content, { paddingHorizontal }]}>{renderContent()}</View>
    </TRBottomSheetContainer>
  );
});

const styles = StyleSheet.create({
  ground: { borderTopStartRadius: 0, borderTopEndRadius: 0 },
  bar: { bottom: 8 },
  content: {
    flex: 1,
    borderTopStartRadius: 20,
    borderTopEndRadius: 20,
    backgroundColor: defaultColors.foundations.white,
  },
});
