/*
 * Wraps a field in a row of fixed width and fades in its error beneath it, marked as an alert for
 * screen readers.
 */
import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/**
 * The ref is an ordinary prop and reaches the View with the others, as does onLayout from
 * useFields. A style passed in is overridden by the fixed width.
 */
interface FormRowProps extends ViewProps {
  ref?: Ref<View>;
  /** Shown below the field. */
  error: string | undefined;
}

/** A field of a form, with what is wrong about it. */
export const FormRow = ({ error, children, ...props }: FormRowProps) => (
  <View {...props} style={Metrics.LOGIN_INPUT_WIDTH}>
    {children}
    {error && (
      <FadeIn duration={500}>
        <TRStyledText type="s" color={defaultColors.toast.danger} role="alert">
          {error}
        </TRStyledText>
      </FadeIn>
    )}
  </View>
);
