import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRCardProps {
  title: string;
  /** Leads to more: the whole block can be pressed, and says so. */
  onPress?: () => void;
  backgroundColor?: string | null;
  contentContainerStyle?: StyleProp<ViewStyle>;
  titleContainerStyle?: StyleProp<TextStyle>;
  testID?: string;
  children?: ReactNode;
}

/** A block with a title. */
export const TRCard = memo(function TRCard({
  title,
  onPress,
  backgroundColor,
  contentContainerStyle,
  titleContainerStyle,
  testID = 'card',
  children,
}: TRCardProps) {
  const style = [
    styles.block,
    { backgroundColor: backgroundColor ?? defaultColors.foundations.background },
    contentContainerStyle,
  ];
  if (!onPress) {
    return (
      <View style={style} testID={testID}>
        <TRStyledText type="title1" style={titleContainerStyle}>
          {title}
        </TRStyledText>
        {children}
      </View>
    );
  }
  return (
    <TRTouchableOpacity role="button" onPress={() => onPress()} style={style} testID={testID}>
      <View style={styles.header}>
        <TRStyledText type="title1" numberOfLines={1} style={[styles.title, titleContainerStyle]}>
          {title}
        </TRStyledText>
        <TRStyledText type="more">{toCapitals(t('see_more'))}</TRStyledText>
      </View>
      {children}
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  block: {
    marginBottom: Metrics.CARD_PADDING,
    paddingBottom: Metrics.CARD_PADDING,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  header: { flexDirection: 'row', gap: Metrics.GRIDx2 },
  title: { flex: 1 },
});
