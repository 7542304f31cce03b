import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useSummaryWidth } from '@/components/hooks/useSummaryWidth';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { StepType } from '@/modules/steps/constants';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { QuestionRow, type SummarisedQuestion } from './QuestionRow';
import { QUESTIONS_TOOLTIP_STEP_ORDER, RESULTS_TOUR, useResultsTour } from './useResultsTour';

export interface DataRow {
  iconName: IconName;
  title: string;
  text: string | number;
}

interface TRDataSummaryProps {
  data: DataRow[];
  /** Nothing was answered yet. */
  startPage?: boolean;
  isExam?: boolean;
  quizType?: string;
  /** Somebody still corrects the exam. */
  isPending?: boolean;
  questions?: SummarisedQuestion[];
  correctAnswersNb?: number | null;
  questionsNb?: number | null;
  /** Lists the questions. */
  canShowCorrection?: boolean;
  hasReopenedQuestion?: boolean;
  onSeeCorrectionCallback?: (questionId: number) => void;
  shouldDisplayProductTour?: boolean;
  /** Whether no other page lies above. A tour ends there, and begins anew when the learner is back. */
  isInFront?: boolean;
  updateProductTourQuizEnd?: () => void;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

const ZONE = {
  tourKey: RESULTS_TOUR,
  shape: 'rectangle',
  borderRadius: 4,
  tooltipBottomOffset: 110,
  isArrowCentred: true,
} as const;

const dark = defaultColors.default.blue.secondary900;
const ICON_SIZE = device.isTablet() ? 18 : 16;

/** Sums up a quiz, an exam, a survey or an evaluation, with the way to each corrected question. */
export function TRDataSummary({
  data,
  startPage = false,
  isExam = false,
  quizType,
  isPending = false,
  questions,
  correctAnswersNb,
  questionsNb,
  canShowCorrection = true,
  hasReopenedQuestion = false,
  onSeeCorrectionCallback = doNothing,
  shouldDisplayProductTour = false,
  isInFront = true,
  updateProductTourQuizEnd = doNothing,
  contentContainerStyle,
}: TRDataSummaryProps) {
  useResultsTour(shouldDisplayProductTour, updateProductTourQuizEnd);
  const width = useSummaryWidth();
  const hasScore = quizType !== StepType.Survey && (isExam ? !startPage : questions !== undefined);

  return (
    <View style={[styles.card, width, contentContainerStyle]} testID="data-summary">
      <TRTourGuideZone
        {...ZONE}
        active={isInFront}
        zone={1}
        title={t('tour.results.overall_results.title')}
        description={t(`tour.results.overall_results.${isExam ? 'exam' : 'quiz'}_description`)}
      >
        <View style={styles.block}>
          {data.map((row) => (
            <Row key={row.title} {...row} />
          ))}
        </View>
      </TRTourGuideZone>
      {hasScore && (
        <TRTourGuideZone
          {...ZONE}
          active={isInFront}
          useTourGuide={!isExam}
          zone={QUESTIONS_TOOLTIP_STEP_ORDER}
          title={t('tour.results.questions.title')}
          description={t('tour.results.questions.description')}
        >
          <View style={[styles.block, styles.score]}>
            <Row
              iconName="fa-solid fa-check"
              title={t(isExam && isPending ? 'temporary_results' : 'your_results')}
              text={`${correctAnswersNb ?? 0}/${questionsNb ?? 0}`}
            />
            {canShowCorrection &&
              questions?.map((question, index) => (
                <QuestionRow
                  key={question.questionId}
                  question={question}
                  number={index + 1}
                  hasChevron={!hasReopenedQuestion}
                  onPress={onSeeCorrectionCallback}
                />
              ))}
          </View>
        </TRTourGuideZone>
      )}
    </View>
  );
}

function Row({ iconName, title, text }: DataRow): ReactNode {
  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <TRIcon name={iconName} size={ICON_SIZE} color={dark} />
      </View>
      <TRStyledText type="semiBold" color={dark} style={styles.title}>
        {title}
      </TRStyledText>
      <TRStyledText align="right" color={dark} style={styles.text}>
        {text}
      </TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    marginTop: Metrics.GRIDx4,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.background,
  },
  block: { gap: Metrics.GRIDx3, padding: Metrics.GRIDx4 },
  score: { borderTopWidth: 0.5, borderTopColor: defaultColors.grey.medium },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  icon: { width: Spacing.ICON_DEFAULT_WIDTH, alignItems: 'center' },
  title: { flexShrink: 1 },
  text: { flexGrow: 1, flexShrink: 0 },
});
