import { StyleSheet } from 'react-native';
import { t } from '@/i18n/i18n';
import { STATE_CORRECTION, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { getTextState, type QuestionCorrectionState } from '@/modules/questions/corrections';
import type { FillBlanksAnswer, QuestionRecord, QuestionState } from '@/modules/questions/types';
import { TextFormatter } from '@/utils/TextFormatter';
import { QuestionFrame } from '../QuestionFrame/QuestionFrame';
import { speakMark } from '../spokenMarks';
import { AnswerPill, DARK, type PillLook, RIGHT, WRONG } from '../TextWithBlanks/AnswerPill';
import { CorrectedText } from '../TextWithBlanks/CorrectedText';
import { TextWithBlanks } from '../TextWithBlanks/TextWithBlanks';
import type { StoreAnswer } from '../types';
import { BlankFields } from './BlankFields';

interface TRQuestionsFillBlanksQuestionProps {
  content: QuestionRecord;
  stepState: QuestionState;
  storeAnswer: StoreAnswer<FillBlanksAnswer>;
  /** Whether the blanks may be marked. */
  showQuizCorrection: boolean;
  /** What the learner has typed before. Only the first one counts: the fields then hold it themselves. */
  typedTexts?: FillBlanksAnswer;
  /** What was sent. */
  answers?: string[];
  /** For each blank 1 when that is right. The question's own `correctAnswers` are the accepted texts. */
  correctAnswers?: (number | string)[];
  isBoost?: boolean;
  testID?: string;
}

const NOT_MARKED: PillLook = { ...DARK, mark: WRONG.mark };

const LOOKS: { [State in QuestionCorrectionState]?: PillLook } = { right: RIGHT, wrong: WRONG, correction: RIGHT };

/** Of the texts that are accepted for a blank, as many as are shown. */
const SHOWN_TEXTS = 2;

/** A text whose blanks are to be filled in. */
export function TRQuestionsFillBlanksQuestion({
  content,
  stepState,
  storeAnswer,
  showQuizCorrection,
  typedTexts,
  answers = [],
  correctAnswers: tally = [],
  isBoost = false,
  testID,
}: TRQuestionsFillBlanksQuestionProps) {
  const { idStep, questionanswerId, questionBits: pieces = [], correctAnswers: accepted = [] } = content;
  const isCorrection = stepState === STATE_CORRECTION;
  const states = pieces.slice(1).map((_, blank) => getTextState(tally[blank], { stepState, showQuizCorrection }));

  const drawText = (text: string, state: QuestionCorrectionState = 'neutral') => (
    <AnswerPill
      html={TextFormatter.escapeHtml(text)}
      look={LOOKS[state] ?? NOT_MARKED}
      isMarked={isCorrection}
      accessible
      role="img"
      aria-label={speakMark(text, state)}
      style={styles.answer}
    />
  );

  return (
    <QuestionFrame
      content={content}
      instructions={t('fillblanks_instructions')}
      stepState={stepState}
      isBoost={isBoost}
      testID={testID}
    >
      {stepState === STATE_IN_PROGRESS ? (
        <BlankFields
          // A boost keeps the view for its next question, whose blanks are empty.
          key={questionanswerId}
          content={content}
          typedTexts={typedTexts}
          onChange={(texts) => storeAnswer(idStep, questionanswerId, texts)}
        />
      ) : (
        <TextWithBlanks
          pieces={pieces}
          drawBlank={(blank) => drawText(answers[blank] || t('ddrop_missing'), states[blank])}
        />
      )}
      {isCorrection && states.includes('wrong') && (
        <CorrectedText>
          <TextWithBlanks
            pieces={pieces}
            drawBlank={(blank) =>
              drawText(
                [accepted[blank] ?? []].flat().slice(0, SHOWN_TEXTS).join('/'),
                states[blank] === 'wrong' ? 'correction' : 'right',
              )
            }
          />
        </CorrectedText>
      )}
    </QuestionFrame>
  );
}

const styles = StyleSheet.create({ answer: { marginHorizontal: 16 } });
