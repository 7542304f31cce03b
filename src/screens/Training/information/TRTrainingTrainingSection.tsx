/*
 * Puts a one-line heading above whatever content it is given, with an even gap between them. The
 * gap also separates the items when the content is a list.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { Metrics } from '@/theme/Metrics';

interface TRTrainingTrainingSectionProps {
  title: string;
  content: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/**
 * The memo compares props by reference, so newly created content draws the section again even if
 * it looks the same.
 */
export const TRTrainingTrainingSection = memo(function TRTrainingTrainingSection({
  title,
  content,
  containerStyle,
  titleStyle,
}: TRTrainingTrainingSectionProps) {
  return (
    <View style={[styles.section, containerStyle]}>
      <TRStyledText type="title5" role="heading" numberOfLines={1} style={titleStyle}>
        {title}
      </TRStyledText>
      {content}
    </View>
  );
});

const styles = StyleSheet.create({ section: { gap: Metrics.GRIDx3 } });
