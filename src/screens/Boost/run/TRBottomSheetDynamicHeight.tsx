import { type ReactNode, type Ref, useState } from 'react';
import { Pressable, ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRBottomSheetContainer } from '@/components/overlays/TRBottomSheetContainer/TRBottomSheetContainer';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { useSheet } from '@/components/overlays/TRBottomSheetContainer/useSheet';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

interface TRBottomSheetDynamicHeightProps {
  /** Opens and closes it. */
  ref: Ref<SheetHandle>;
  /** Its name for screen readers. */
  label: string;
  headerTitleComponent: ReactNode;
  /** Without an arrow the sheet has nothing more to show. */
  showExpand: boolean;
  isExpanded: boolean;
  onExpand: () => void;
  /** Hears how much of the page it covers while it is not expanded. */
  onHeight: (height: number) => void;
  renderFooter: () => ReactNode;
  children: ReactNode;
}

const { boost, foundations, grey } = defaultColors;

/** The radius of its corners, and the room around its header. */
const HEADER_SIZE = device.isTablet() ? 32 : 24;

/**
 * A sheet as high as its content. The page stays in use beside it, until the sheet is expanded: then a press beside it
 * makes it small again.
 */
export function TRBottomSheetDynamicHeight({
  ref,
  label,
  headerTitleComponent,
  showExpand,
  isExpanded,
  onExpand,
  onHeight,
  renderFooter,
  children,
}: TRBottomSheetDynamicHeightProps) {
  const { state } = useSheet(ref, { opensAtOnce: true, onChangeVisible: doNothing, onClosing: doNothing });
  const insets = useSafeAreaInsets();
  const [heights, setHeights] = useState({ room: 0, content: 0 });
  const [isFull, setFull] = useState(false);
  // Whatever does not fit gets the whole screen, and keeps it until the sheet is small again.
  const mustBeFull = isExpanded && (isFull || heights.content > heights.room + 1);
  if (mustBeFull !== isFull) setFull(mustBeFull);
  if (state === 'hidden') return null;

  const drawBackdrop = () =>
    isExpanded && (
      <Pressable
        aria-hidden
        tabIndex={-1}
        onPress={onExpand}
        style={[StyleSheet.absoluteFill, !isFull && styles.backdrop]}
        testID="boost_sheet_backdrop"
      />
    );
  const drawHeader = () => (
    <View style={styles.header}>
      <View style={styles.title}>{headerTitleComponent}</View>
      {showExpand && (
        <TRTouchableOpacity
          role="button"
          aria-label={t('explanation')}
          aria-expanded={isExpanded}
          onPress={onExpand}
          testID={`bottom_sheet_arrow_isExpanded_${isExpanded}`}
        >
          <TRIcon
            name={isExpanded ? 'fa-solid fa-chevron-down' : 'fa-solid fa-chevron-up'}
            size={20}
            color={grey.medium}
          />
        </TRTouchableOpacity>
      )}
    </View>
  );

  return (
    <>
      {isFull && <StatusBar hidden />}
      <TRBottomSheetContainer
        isBesideScreen
        label={label}
        isOpen={state === 'open'}
        onClose={doNothing}
        topInset={isFull ? 0 : insets.top + Spacing.VERTICAL_PADDING}
        enableContentPanningGesture={false}
        enableHandlePanningGesture={false}
        backgroundStyle={[styles.ground, !isExpanded && styles.outlined]}
        renderBackdrop={drawBackdrop}
        renderHandleComponent={drawHeader}
        renderFooter={renderFooter}
        onHeight={isExpanded ? undefined : onHeight}
      >
        <ScrollView
          onContentSizeChange={(_, content) => setHeights((former) => ({ ...former, content }))}
          onLayout={({ nativeEvent }) => setHeights((former) => ({ ...former, room: nativeEvent.layout.height }))}
          scrollEnabled={isExpanded}
        >
          {children}
        </ScrollView>
      </TRBottomSheetContainer>
    </>
  );
}

const styles = StyleSheet.create({
  ground: {
    borderTopStartRadius: HEADER_SIZE,
    borderTopEndRadius: HEADER_SIZE,
    backgroundColor: foundations.white,
  },
  backdrop: { backgroundColor: boost.backDrop, opacity: 0.8 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.NORMAL_PADDING,
    padding: HEADER_SIZE,
    paddingBottom: Spacing.PADDING,
  },
  outlined: { borderWidth: 1, borderColor: grey.light },
  title: { flex: 1 },
});
