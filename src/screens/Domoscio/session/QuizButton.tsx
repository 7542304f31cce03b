import { StyleSheet } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface QuizButtonProps {
  children: string;
  variant?: 'secondary';
  isLoading?: boolean;
  isDisabled?: boolean;
  onPress: () => void;
  testID?: string;
}

const { domoscio } = defaultColors;

export function QuizButton({
  children,
  variant,
  isLoading = false,
  isDisabled = false,
  onPress,
  testID,
}: QuizButtonProps) {
  const { primary } = useCustomizationColors();
  const isSecondary = variant === 'secondary';
  const color = isSecondary ? primary : domoscio.surface.white;
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={children}
      aria-busy={isLoading}
      disabled={isDisabled}
      // A button that is disabled while it works would lose the keyboard.
      onPress={() => !isLoading && onPress()}
      style={[
        styles.button,
        isSecondary ? [styles.secondary, { borderColor: primary }] : { backgroundColor: primary },
        isLoading && styles.busy,
      ]}
      testID={testID}
    >
      {isLoading ? (
        <TRLoader color={color} />
      ) : (
        <TRStyledText isDomoscio type="bold" align="center" color={isDisabled ? domoscio.text.disabledGrey : color}>
          {children}
        </TRStyledText>
      )}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: 320,
    minHeight: Metrics.BUTTON_HEIGHT,
    paddingHorizontal: Metrics.GRIDx2,
    borderRadius: Metrics.BUTTON_HEIGHT / 2,
  },
  secondary: {
    borderWidth: 1,
    backgroundColor: domoscio.surface.white,
    boxShadow: `0 1px 3px ${domoscio.shadow}`,
  },
  busy: { opacity: 0.5 },
});
