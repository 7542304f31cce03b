import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRButton, type TRButtonProps } from '@/components/buttons/TRButton/TRButton';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

interface TREmptyContentWithButtonProps {
  iconName?: IconName;
  text?: string;
  color?: string;
  buttonText: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  secondaryButton?: Pick<TRButtonProps, 'text' | 'onPress' | 'type'>;
}

/** Mostly what a screen shows when loading has failed, with a button that tries again. */
export const TREmptyContentWithButton = ({
  iconName,
  text,
  color,
  buttonText,
  onPress,
  style,
  testID,
  secondaryButton,
}: TREmptyContentWithButtonProps) => (
  <View style={[styles.box, style]} testID={testID}>
    <TREmptyContent iconName={iconName} text={text} color={color} style={styles.content} />
    <TRButton text={buttonText} onPress={onPress} style={styles.button} />
    {secondaryButton && <TRButton {...secondaryButton} style={styles.secondButton} />}
  </View>
);

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  content: { flexGrow: 0, flexBasis: 'auto' },
  button: { alignSelf: 'center', marginTop: Metrics.ELEMENTS_SPACING },
  secondButton: { marginTop: Metrics.GRIDx2 },
});
