import { type ReactNode, useImperativeHandle } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import type { TooltipProps } from './types';

interface ButtonProps extends Omit<TextProps, 'style'> {
  wrapperStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<TextStyle>;
  children: ReactNode;
}

const Button = ({ wrapperStyle, style, ...textProps }: ButtonProps) => (
  <View style={[styles.button, wrapperStyle]}>
    <Text role="button" {...textProps} style={[styles.label, style]} testID="TourGuideButtonText" />
  </View>
);

/** For providers that are given none. */
export function Tooltip({ ref, isFirstStep, currentStep, labels, handleNext, handlePrev, handleStop }: TooltipProps) {
  const { skip = 'Skip', previous = 'Previous', next = 'Next', finish = 'Finish' } = labels;
  const stop = () => handleStop();
  useImperativeHandle(ref, () => ({ leave: stop }));
  return (
    <View style={[styles.box, { width: useWindowDimensions().width * 0.8 }]}>
      <View style={styles.text}>
        <Text testID="stepDescription" style={styles.centred}>
          {currentStep.text}
        </Text>
      </View>
      <View style={styles.buttons}>
        {!currentStep.isLastStep && <Button onPress={stop}>{skip}</Button>}
        {!isFirstStep && <Button onPress={handlePrev}>{previous}</Button>}
        {currentStep.isLastStep ? (
          <Button onPress={stop}>{finish}</Button>
        ) : (
          <Button onPress={handleNext}>{next}</Button>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    paddingTop: 24,
    paddingBottom: 16,
    borderRadius: 16,
    backgroundColor: '#ffffffef',
  },
  text: { width: '80%' },
  centred: { textAlign: 'center' },
  buttons: { flexDirection: 'row', alignSelf: 'flex-end', marginTop: 10 },
  button: { padding: 10 },
  label: { color: '#27ae60' },
});
