import { t } from '@/i18n/i18n';
import { STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { isSent } from '@/modules/questions/isSent';
import type { DDropAnswer, Pair, QuestionRecord, QuestionState } from '@/modules/questions/types';
import { QuestionFrame } from '../QuestionFrame/QuestionFrame';
import type { StoreAnswer } from '../types';
import { asReceived, FindPicture } from './findPicture';
import { PairMaker } from './PairMaker';
import { SentPairs } from './SentPairs';

interface TRQuestionsDDropQuestionProps {
  content: QuestionRecord;
  stepState?: QuestionState;
  /** Marks the pairs that were sent. */
  showQuizCorrection?: boolean;
  /** What was sent. */
  response?: Pair[];
  answerTally?: unknown[];
  /** What is kept of an answer that is still being given. A boost keeps none. */
  answer?: DDropAnswer;
  storeAnswer: StoreAnswer<DDropAnswer>;
  /** For cards whose pictures may be on the device. */
  findPicture?: (address: string) => string;
  isBoost?: boolean;
  testID?: string;
}

/** Cards of two columns that belong together. Nothing is dragged: two presses make a pair. */
export function TRQuestionsDDropQuestion({
  content,
  stepState = STATE_IN_PROGRESS,
  showQuizCorrection = false,
  response = [],
  answerTally = [],
  answer,
  storeAnswer,
  findPicture = asReceived,
  isBoost = false,
  testID,
}: TRQuestionsDDropQuestionProps) {
  return (
    <QuestionFrame
      content={content}
      instructions={t('ddrop_instructions')}
      stepState={stepState}
      isBoost={isBoost}
      testID={testID}
    >
      {/* In a boost this view stays for the next question, whose pairs begin anew. */}
      <FindPicture value={findPicture}>
        {stepState === STATE_IN_PROGRESS ? (
          <PairMaker key={content.questionanswerId} content={content} answer={answer} storeAnswer={storeAnswer} />
        ) : (
          <SentPairs
            content={content}
            pairs={response}
            tally={answerTally}
            isMarked={showQuizCorrection && isSent(stepState)}
          />
        )}
      </FindPicture>
    </QuestionFrame>
  );
}
