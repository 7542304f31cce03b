import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { t } from '@/i18n/i18n';
import { focus } from '@/platform/focus';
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

/** An answer as it looked when it was judged. */
function Answer({ item: { key, score, content }, onClose }: { item: SummaryItem; onClose: () => void }) {
  const { qti } = content;
  const isAction = getKind(qti) === 'action';
  const assessmentItem = getItem(qti);
  return (
    <View style={styles.answer}>
      <QuizHeader screen="tsr" conceptName={getConcept(qti)} onClose={onClose} />
      <View style={styles.page}>
        <Main correctionMode={false} contentType={getKind(qti)}>
          {componentByContentType(key, content, CORRECTED, doNothing)}
        </Main>
      </View>
      <Feedback
        score={score}
        isAction={isAction}
        content={isAction ? ChallengeFeedbackMessage({ assessmentItem }) : { assessmentItem }}
      />
    </View>
  );
}

/** All answers of the session. Each opens above the list, so that whoever closes it is back at its card. */
export const LearningSessionCorrectionScreen = memo(function LearningSessionCorrectionScreen({
  contentsResults,
  updateFooterDisplay,
}: CorrectionProps) {
  const [selected, setSelected] = useState<SummaryItem>();
  const open = (item: SummaryItem) => {
    setSelected(item);
    const isAction = getKind(item.content.qti) === 'action';
    updateFooterDisplay('correctionDetails', isAction ? CHALLENGE_SCORE : item.score);
  };
  const close = () => {
    setSelected(undefined);
    updateFooterDisplay('correction');
  };
  return (
    <>
      <View {...(selected && focus.coveredProps)} style={styles.page}>
        <TRScrollView contentContainerStyle={styles.list} testID="domoscio-answers">
          <TRStyledText isDomoscio type="bold" align="center" style={styles.instruction}>
            {t('domoscio.learning_session_result.correction_instructions')}
          </TRStyledText>
          <TRStyledText isDomoscio type="s" color={defaultColors.domoscio.text.captionsGrey}>
            {t('domoscio.learning_session_result.answers', { count: contentsResults.length })}
          </TRStyledText>
          {contentsResults.map((item) => (
            <Card key={item.key} contentResult={item} onClickCallback={() => open(item)} />
          ))}
        </TRScrollView>
      </View>
      {selected && <Answer item={selected} onClose={close} />}
    </>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  answer: { ...StyleSheet.absoluteFill, backgroundColor: defaultColors.domoscio.surface.white },
  list: { gap: Spacing.NORMAL_PADDING, padding: Spacing.NORMAL_PADDING },
  instruction: {
    paddingBottom: Spacing.NORMAL_PADDING,
    borderBottomWidth: 1,
    borderColor: defaultColors.domoscio.borders.subtleGrey,
  },
});
