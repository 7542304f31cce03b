import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { STATE_CORRECTION, STATE_IN_PROGRESS, STATE_REOPENED } from '@/modules/questions/constants';
import type { OpenAnswer } from '@/modules/questions/selectors/openQuestion';
import type { QuestionRecord, QuestionState } from '@/modules/questions/types';
import { StepType } from '@/modules/steps/constants';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { TRQuestionHeader } from '../TRQuestionHeader/TRQuestionHeader';
import { TRQuestionsQuestionExplanation } from '../TRQuestionsQuestionExplanation/TRQuestionsQuestionExplanation';
import { ExamFiles, type ExamFilesProps } from './ExamFiles';
import { SentAnswer } from './SentAnswer';
import { type OpenCorrection, writeCorrection } from './writeCorrection';

interface TRQuestionsOpenQQuestionProps extends ExamFilesProps {
  content: QuestionRecord;
  stepState: QuestionState;
  /** Of the step. */
  type: string;
  isSwiping?: boolean;
  /** What is written so far. The view begins with it. */
  text?: string;
  storeAnswer: (text: string) => void;
  /** What was handed in, once it was. */
  answer?: OpenAnswer | false;
  correction?: OpenCorrection | false;
  testID?: string;
}

/** Asks for a text, and in an exam for a film and a document. */
export function TRQuestionsOpenQQuestion({
  content: { question, explication, questionanswerMandatory },
  stepState,
  type,
  isSwiping = false,
  text,
  storeAnswer,
  answer,
  correction,
  testID,
  ...files
}: TRQuestionsOpenQQuestionProps) {
  const orientation = useScreenOrientation();
  const isAnswering = stepState === STATE_IN_PROGRESS || stepState === STATE_REOPENED;
  return (
    <View style={styles.question} testID={testID}>
      {stepState !== STATE_CORRECTION && (
        <TRQuestionHeader
          question={question}
          instructions={t('oquestion_instructions')}
          isMandatory={isAnswering && Boolean(questionanswerMandatory)}
        />
      )}
      {isAnswering ? (
        <>
          <TextField initialText={text} isEditable={!isSwiping} onChange={storeAnswer} />
          {type === StepType.Exam && <ExamFiles {...files} />}
        </>
      ) : (
        <>
          {answer && <SentAnswer answer={answer} />}
          <TRQuestionsQuestionExplanation explanation={explication} screenOrientation={orientation} />
          {correction && (
            <TRHtmlRenderer
              html={writeCorrection(correction)}
              mediaMaxWidth={Metrics.getMediaMaxWidth(orientation, true)}
              testID="open-question-correction"
            />
          )}
        </>
      )}
    </View>
  );
}

interface TextFieldProps {
  initialText?: string;
  isEditable: boolean;
  onChange: (text: string) => void;
}

/** Blanks at the ends are no part of the answer, but while somebody types the next word comes after them. */
function TextField({ initialText = '', isEditable, onChange }: TextFieldProps) {
  const [written, setWritten] = useState(initialText);
  const change = (next: string) => {
    setWritten(next);
    onChange(next.trim());
  };
  return (
    <TRFormTextarea
      aria-label={t('oquestion_instructions')}
      editable={isEditable}
      value={written}
      onChangeText={change}
      testID="open-question-answer"
    />
  );
}

const styles = StyleSheet.create({
  question: { flexGrow: 1, gap: Metrics.GRIDx4, padding: Metrics.PAGE_PADDING },
});
