import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { type TranslationKey, t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface TRListHeaderCounterProps {
  /** A plural group, such as "totalNbTrainings". */
  translationKey: TranslationKey;
  count: number;
  /** Takes the place of the counter's own style. */
  style?: StyleProp<TextStyle>;
}

/** How much a list holds, above it. */
export const TRListHeaderCounter = memo(function TRListHeaderCounter({
  translationKey,
  count,
  style = styles.counter,
}: TRListHeaderCounterProps) {
  return (
    <TRStyledText type="s" style={style}>
      {t(translationKey, { count })}
    </TRStyledText>
  );
});

const styles = StyleSheet.create({
  counter: {
    color: defaultColors.grey.medium,
    // Near to the title above it.
    marginTop: device.isTablet() ? -Spacing.NORMAL_PADDING : -Spacing.SMALLER_PADDING,
    marginBottom: Spacing.SMALLER_PADDING,
  },
});
