import { memo, type ReactNode, type Ref, useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { KeyboardAvoidingView, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { useIsLow } from '@/components/hooks/useIsLow';
import { Layer } from '@/components/overlays/Layers/Layer';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { toCapitals } from '@/i18n/letterCase';
import { useIsConnected } from '@/modules/connection/selectors';
import { highContrast } from '@/platform/highContrast';
import { useKeyboard } from '@/platform/keyboard';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { fontsScales } from '@/theme/typography';
import { doNothing } from '@/utils/doNothing';
import { CloseCross } from './CloseCross';
import { CONTENT_PADDING, getDialogMargins } from './dialogMargins';

interface DialogProps {
  show?: boolean;
  /** Shown in capitals. */
  title?: string;
  /** Asks the owner to close it: by the cross, a press outside, Escape or the back button. */
  onRequestClose?: () => void;
  /** Called once the window has gone. */
  onDismiss?: () => void;
  /** False takes the close cross away as well. */
  hasTitle?: boolean;
  showDismissButton?: boolean;
  textAlignCenter?: boolean;
  /** Between title and body. */
  HeaderComponent?: ReactNode;
  headerContainerStyle?: StyleProp<ViewStyle>;
  /** Below the body, and always in view. */
  FooterComponent?: ReactNode;
  footerContainerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** False draws the children as they are, without padding. */
  withScrollView?: boolean;
  withScrollViewVerticalScrollIndicator?: boolean;
  scrollViewRef?: Ref<ScrollView>;
  dialogContentPadding?: number;
  /** Of the box. Its own margins are `marginTop`, `marginBottom` and `marginHorizontal`. */
  dialogStyle?: StyleProp<ViewStyle>;
  /** Makes the box as high as its content. */
  removeFlex?: boolean;
  testID?: string;
  /** Without effect: the window turns with the app. */
  supportedOrientations?: readonly string[];
}

const { foundations } = defaultColors;

/** A box over the dimmed app. Its owner opens and closes it. */
export const Dialog = memo(function Dialog({ show = false, ...props }: DialogProps) {
  if (!show) return null;
  return (
    <Layer name="dialogs" onBack={props.onRequestClose ?? doNothing} label={props.title}>
      <DialogWindow {...props} />
    </Layer>
  );
});

function DialogWindow({
  onRequestClose = doNothing,
  onDismiss = doNothing,
  dialogStyle,
  removeFlex = false,
  testID,
  ...contents
}: DialogProps) {
  const { closeKeyboard } = useKeyboard();
  const margins = getDialogMargins(useIsConnected(), useIsLandscape(), useIsLow());
  const reportDismissed = useEffectEvent(() => onDismiss());
  useEffect(() => () => reportDismissed(), []);
  // The press that closes it may be the first of two, and tabs may lie beneath.
  useLayoutEffect(() => ignoreSecondPress, []);

  const pressOutside = () => {
    closeKeyboard();
    onRequestClose();
  };
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.overlay} testID={testID}>
      {/* Beside the box, not around it: a press that only ends outside is none. */}
      <TRTouchableWithoutFeedback accessible={false} focusable={false} onPress={pressOutside}>
        <View style={StyleSheet.absoluteFill} />
      </TRTouchableWithoutFeedback>
      <SafeAreaView style={styles.room}>
        <View style={[styles.box, styles.filling, margins, dialogStyle, removeFlex && styles.fitting]}>
          <DialogContents {...contents} onRequestClose={onRequestClose} />
        </View>
      </SafeAreaView>
    </KeyboardAvoidingView>
  );
}

function DialogContents({
  title,
  onRequestClose = doNothing,
  hasTitle = true,
  showDismissButton = true,
  textAlignCenter = false,
  HeaderComponent,
  headerContainerStyle,
  FooterComponent,
  footerContainerStyle,
  children,
  withScrollView = true,
  withScrollViewVerticalScrollIndicator = false,
  scrollViewRef,
  dialogContentPadding = CONTENT_PADDING,
}: DialogProps) {
  return (
    <>
      {hasTitle && (
        <View style={styles.titleRow}>
          {textAlignCenter && showDismissButton && <View style={styles.spacer} />}
          <TRStyledText
            type="dialogTitle"
            role="heading"
            align={textAlignCenter ? 'center' : 'left'}
            style={styles.title}
          >
            {title && toCapitals(title)}
          </TRStyledText>
          {showDismissButton && <CloseCross size={CROSS_SIZE} onPress={onRequestClose} testID="dialog-close-button" />}
        </View>
      )}
      {HeaderComponent && <View style={[styles.header, headerContainerStyle]}>{HeaderComponent}</View>}
      {withScrollView ? (
        <ScrollView
          ref={scrollViewRef}
          contentContainerStyle={{ padding: dialogContentPadding }}
          keyboardShouldPersistTaps="handled"
          indicatorStyle="black"
          showsVerticalScrollIndicator={withScrollViewVerticalScrollIndicator}
          testID="dialog_scrollview"
        >
          {children}
        </ScrollView>
      ) : (
        children
      )}
      {FooterComponent && <View style={[styles.footer, footerContainerStyle]}>{FooterComponent}</View>}
    </>
  );
}

const CROSS_SIZE = fontsScales.m.fontSize;
const rowPadding = { paddingHorizontal: CONTENT_PADDING, paddingVertical: Spacing.NORMAL_PADDING };

const styles = StyleSheet.create({
  overlay: { flex: 1, backgroundColor: foundations.miscellaneous.overlay },
  room: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
  box: {
    ...highContrast.hiddenEdge,
    backgroundColor: foundations.white,
    borderRadius: Spacing.BORDER_RADIUS,
    overflow: 'hidden',
  },
  filling: { flex: 1 },
  fitting: { flexGrow: 0, flexShrink: 1, flexBasis: 'auto' },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    ...rowPadding,
    borderBottomWidth: 1,
    borderColor: foundations.outlineCards,
  },
  spacer: { width: CROSS_SIZE },
  title: { flex: 1 },
  header: rowPadding,
  footer: { ...rowPadding, borderTopWidth: 1, borderColor: foundations.outlineCards },
});
