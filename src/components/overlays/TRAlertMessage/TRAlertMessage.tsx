import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

interface TRAlertMessageProps {
  text: string;
  /** "left" is the side where reading starts. */
  textAlign?: TextStyle['textAlign'];
  /** Called once the user has closed the box. Null takes the cross away. */
  onDismiss?: (() => void) | null;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const { toastBlue, toastLightBlue } = defaultColors.contextual;
/** A hint between the contents of a screen. Once closed, it stays away until it is created anew. */
export const TRAlertMessage = memo(function TRAlertMessage({
  text,
  textAlign = 'left',
  onDismiss = doNothing,
  containerStyle,
  testID = 'alert_message',
}: TRAlertMessageProps) {
  const [isDismissed, setDismissed] = useState(false);
  if (isDismissed) return null;

  const dismiss = () => {
    setDismissed(true);
    onDismiss?.();
  };
  return (
    <View style={[styles.box, containerStyle]} testID={testID}>
      <TRStyledText color={toastBlue} align={textAlign} useDefaultLineHeight style={styles.text}>
        {text}
      </TRStyledText>
      {onDismiss && <CloseCross size={12} color={toastBlue} onPress={dismiss} />}
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: Spacing.SPACING_TEXT_ICON,
    padding: Spacing.SPACING_TEXT_ICON,
    borderWidth: 1,
    borderColor: toastBlue,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: toastLightBlue,
  },
  text: { flex: 1 },
});
