import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { isRTLMode } from '@/i18n/direction';
import { type TranslationKey, t } from '@/i18n/i18n';
import { QuestionStatus } from '@/modules/questions/constants';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

export interface SummarisedQuestion {
  questionId?: number;
  status?: string;
}

/** What the mark beside a question tells those who do not see it. */
const SPOKEN_MARKS = new Map<string | undefined, TranslationKey>([
  [QuestionStatus.Success, 'good_answer'],
  [QuestionStatus.Incorrect, 'wrong_answer'],
]);

interface QuestionRowProps {
  question: SummarisedQuestion;
  number: number;
  hasChevron: boolean;
  onPress: (questionId: number) => void;
}

export function QuestionRow({ question: { questionId = 0, status }, number, hasChevron, onPress }: QuestionRowProps) {
  const label = t('question', { question: number });
  const mark = SPOKEN_MARKS.get(status);
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={mark ? `${label}, ${t(mark)}` : label}
      onPress={() => onPress(questionId)}
      style={styles.row}
      testID="data-summary-question"
    >
      <View style={styles.mark}>{status ? <TRStateBox status={status} size={Metrics.GRIDx3 + 1} /> : null}</View>
      <TRStyledText style={styles.label}>{label}</TRStyledText>
      {hasChevron && (
        <TRIcon
          name="fa-solid fa-circle-chevron-right"
          size={device.isTablet() ? 26 : Metrics.GRIDx4}
          color={defaultColors.grey.medium}
          style={isRTLMode() && styles.mirrored}
        />
      )}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  mark: { width: Spacing.ICON_DEFAULT_WIDTH, alignItems: 'center' },
  label: { flex: 1 },
  mirrored: { transform: [{ scaleX: -1 }] },
});
