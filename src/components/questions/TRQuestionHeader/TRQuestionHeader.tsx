import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { HtmlHelper } from '@/utils/HtmlHelper';

interface TRQuestionHeaderProps {
  /** HTML. */
  question?: string;
  /** What the learner has to do with questions of this kind. */
  instructions?: string;
  isMandatory?: boolean;
  /** In a boost no question has to be answered. */
  isBoost?: boolean;
}

/** What is asked. */
export const TRQuestionHeader = ({
  question = '',
  instructions = '',
  isMandatory = false,
  isBoost = false,
}: TRQuestionHeaderProps) => (
  <View style={styles.header}>
    <View accessible role="heading" aria-label={`${t('question_title')}: ${HtmlHelper.stripHtmlTags(question)}`}>
      <TRHtmlRenderer
        html={question}
        disableTextAccessibility
        shouldAdjustImages
        shouldNavigateToImageOnPress
        useBaseFontTextBold
        useBaseFontTextLarge
      />
    </View>
    <View>
      <TRStyledText color={defaultColors.grey.medium}>{instructions}</TRStyledText>
      {isMandatory && !isBoost && (
        <TRStyledText color={defaultColors.default.blue.secondary900}>{t('mandatory_question')}</TRStyledText>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({ header: { gap: Metrics.GRIDx2 } });
