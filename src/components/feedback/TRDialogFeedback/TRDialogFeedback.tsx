/*
 * Shows a titled box over a dimmed background in the layer for dialogs, with the caller's content
 * and footer inside. The outer component decides whether there is a dialog and what the back
 * button does; the inner one draws it. Neither closes anything itself: a press reaches the owner,
 * who then has to change `show`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { Layer } from '@/components/overlays/Layers/Layer';
import { t } from '@/i18n/i18n';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

interface TRDialogFeedbackProps {
  /**
   * Only true mounts the dialog, so state inside its children is lost when it closes.
   */
  show?: boolean;
  title?: string;
  /** Asks the owner to close it. The button does that, and with it Escape and the back button. */
  onDismiss?: () => void;
  /**
   * False removes the button and also makes the back button do nothing, so the children or the
   * footer must offer a way out.
   */
  showDismissButton?: boolean;
  /**
   * Puts the title in the middle by means of an empty view before it: the row spreads its three
   * children, and the title becomes the second.
   */
  textAlignCenter?: boolean;
  /** Below the body. */
  FooterComponent?: ReactNode;
  /**
   * Applied last, so it can override the box's own style, the side margins included.
   */
  dialogStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The questionnaires' own dialog. */
export function TRDialogFeedback({ show = false, ...props }: TRDialogFeedbackProps) {
  if (!show) return null;
  // The same defaults stand in `DialogWindow`, because `props` is passed on as it came. Change
  // them in both places, or button and back button no longer agree.
  const { onDismiss = doNothing, showDismissButton = true } = props;
  return (
    <Layer name="dialogs" onBack={showDismissButton ? onDismiss : doNothing} label={props.title}>
      <DialogWindow {...props} />
    </Layer>
  );
}

/**
 * A component of its own, so its hooks run only while the dialog is shown, and the early return
 * above comes before no hook.
 */
function DialogWindow({
  title = '',
  onDismiss = doNothing,
  showDismissButton = true,
  textAlignCenter = false,
  FooterComponent,
  dialogStyle,
  children,
}: TRDialogFeedbackProps) {
  const isLandscape = useIsLandscape();
  // Landscape adds a fixed margin to the space the device needs at its sides; portrait uses the
  // normal padding.
  const marginHorizontal = isLandscape ? DeviceInsets.getHorizontalSpace() + Metrics.GRIDx2 : Spacing.NORMAL_PADDING;
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.overlay}>
      <FadeIn duration={100}>
        <View style={[styles.box, { marginHorizontal }, dialogStyle]}>
          <View style={styles.titleRow}>
            {textAlignCenter && <View />}
            <FeedbackText type="title5" role="heading" style={styles.title}>
              {title}
            </FeedbackText>
            {showDismissButton && (
              <TRTouchableOpacity role="button" onPress={onDismiss} testID="feedback-dialog-dismiss">
                <FeedbackText type="sSemiBold">{t('cancel')}</FeedbackText>
              </TRTouchableOpacity>
            )}
          </View>
          {children}
          {FooterComponent}
        </View>
      </FadeIn>
    </SafeAreaView>
  );
}

const { feedbackPopup, foundations } = defaultColors;

const styles = StyleSheet.create({
  overlay: { flex: 1, justifyContent: 'center', backgroundColor: feedbackPopup.overlay },
  box: { gap: Spacing.VERTICAL_PADDING, padding: Spacing.VERTICAL_PADDING, backgroundColor: foundations.white },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.NORMAL_PADDING,
  },
  title: { flexShrink: 1, fontSize: 20, lineHeight: 24 },
});
