import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TREmptyContentProps {
  iconName?: IconName;
  text?: string;
  /** Goes over what the main text has by itself. */
  textProps?: Partial<TRStyledTextProps>;
  subtext?: string;
  style?: StyleProp<ViewStyle>;
  /** Of icon and texts. */
  color?: string;
  /** Of the main text. */
  numberOfLines?: number;
  showButton?: boolean;
  textButton?: string;
  onPress?: () => void;
  buttonTestID?: string;
  testID?: string;
}

/** What a screen or a list shows when it has nothing to show. */
export const TREmptyContent = memo(function TREmptyContent({
  iconName,
  text = '',
  textProps,
  subtext = '',
  style,
  color = defaultColors.default.blue.secondary900,
  numberOfLines = 8,
  showButton = false,
  textButton = '',
  onPress,
  buttonTestID,
  testID,
}: TREmptyContentProps) {
  return (
    <View style={[styles.block, style]} testID={testID}>
      {iconName && <TRIcon name={iconName} size={30} color={color} style={styles.icon} />}
      <TRStyledText type="m" align="center" color={color} numberOfLines={numberOfLines} {...textProps}>
        {text}
      </TRStyledText>
      {subtext !== '' && (
        <TRStyledText align="center" color={color} style={styles.subtext}>
          {subtext}
        </TRStyledText>
      )}
      {showButton && <TRButton text={textButton} onPress={onPress} style={styles.button} testID={buttonTestID} />}
    </View>
  );
});

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: Metrics.PAGE_PADDING },
  icon: { marginBottom: Metrics.GRIDx1 + 8 },
  subtext: { marginTop: Spacing.SMALLER_PADDING },
  button: { marginTop: Spacing.BIGGER_PADDING },
});
