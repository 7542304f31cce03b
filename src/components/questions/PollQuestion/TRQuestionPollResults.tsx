import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { ShareBar } from '../ShareBar/ShareBar';

export interface PollResult {
  /** HTML. */
  label: string;
  /** How many have chosen it. */
  count: number;
  percent: number;
}

interface TRQuestionPollResultsProps {
  items?: PollResult[];
  containerStyle?: StyleProp<ViewStyle>;
}

export const TRQuestionPollResults = ({ items = [], containerStyle }: TRQuestionPollResultsProps) => (
  <View style={[styles.results, containerStyle]} testID="poll-question-results">
    {items.map(({ label, count, percent }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: an item has nothing else that only it has.
      <View key={index} style={styles.item}>
        <View>
          <TRHtmlRenderer html={label} useBaseFontTextBold />
          <TRStyledText color={defaultColors.grey.medium} useDefaultLineHeight>
            ({count})
          </TRStyledText>
        </View>
        <ShareBar percent={percent} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  results: { flexGrow: 1, gap: Metrics.GRIDx3 },
  item: { gap: Metrics.GRIDx1 },
});
