import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { componentByContentType } from '../players/players';
import { Feedback } from '../session/Feedback';
import { Main } from '../session/Main';
import { QuizHeader } from '../session/QuizHeader';
import { ChallengeFeedbackMessage } from '../toolkit/feedback';
import { getConcept, getItem, getKind } from '../toolkit/items';
import type { SummaryItem } from '../toolkit/results';
import { Card } from './Card';

interface CorrectionProps {
  contentsResults: SummaryItem[];
  /** Colours the footer by the answer that is shown. */
  updateFooterDisplay: (kind: 'correctionDetails' | 'correction', score?: number) => void;
}

const CORRECTED = { correction: true, history: true };
/** Challenges are neither right nor wrong. */
const CHALLENGE_SCORE = 50;

/** All answers of the session, and each of them as it looked when it was judged. */
export const LearningSessionCorrectionScreen = memo(function LearningSessionCorrectionScreen({
  contentsResults,
  updateFooterDisplay,
}: CorrectionProps) {
  const [selected, setSelected] = useState<SummaryItem>();

  if (selected) {
    const { qti } = selected.content;
    const isAction = getKind(qti) === 'action';
    const assessmentItem = getItem(qti);
    return (
      <View style={styles.page}>
        <QuizHeader
          screen="tsr"
          conceptName={getConcept(qti)}
          onClose={() => {
            setSelected(undefined);
            updateFooterDisplay('correction');
          }}
        />
        <View style={styles.page}>
          <Main correctionMode={false} contentType={getKind(qti)}>
            {componentByContentType(selected.key, selected.content, CORRECTED, doNothing)}
          </Main>
        </View>
        <Feedback
          score={selected.score}
          isAction={isAction}
          content={isAction ? ChallengeFeedbackMessage({ assessmentItem }) : { assessmentItem }}
        />
      </View>
    );
  }

  return (
    <TRScrollView contentContainerStyle={styles.list} testID="domoscio-answers">
      <TRStyledText isDomoscio type="bold" align="center" style={styles.instruction}>
        {t('domoscio.learning_session_result.correction_instructions')}
      </TRStyledText>
      <TRStyledText isDomoscio type="s" color={defaultColors.domoscio.text.captionsGrey}>
        {t('domoscio.learning_session_result.answers', { count: contentsResults.length })}
      </TRStyledText>
      {contentsResults.map((item) => (
        <Card
          key={item.key}
          contentResult={item}
          onClickCallback={() => {
            setSelected(item);
            const isAction = getKind(item.content.qti) === 'action';
            updateFooterDisplay('correctionDetails', isAction ? CHALLENGE_SCORE : item.score);
          }}
        />
      ))}
    </TRScrollView>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { gap: Spacing.NORMAL_PADDING, padding: Spacing.NORMAL_PADDING },
  instruction: {
    paddingBottom: Spacing.NORMAL_PADDING,
    borderBottomWidth: 1,
    borderColor: defaultColors.domoscio.borders.subtleGrey,
  },
});
