import { getOwn, isObject } from '@/utils/records';
import { QuestionStatus, QuestionType } from './constants';
import { readHotSpotResult } from './hotSpots';
import type { QuestionChoice, QuestionRecord, QuestionStatus as Status, QuestionType as Type } from './types';

const { Success, Incorrect, Reopened, Pending } = QuestionStatus;

type Question = Partial<QuestionRecord>;

/** Only the text counts: that is how the platform marks a question that was sent back. */
export const formatReopenedToBoolean = (value: unknown): boolean => value === 'true';

const toStatus = (isRight: boolean): Status => (isRight ? Success : Incorrect);

const hasNoMistake = (tally: unknown): boolean => !Array.isArray(tally) || !tally.includes(0);

function getHotSpotStatus(question: Question): Status {
  const { answerTally } = readHotSpotResult(question);
  return toStatus(answerTally !== undefined && hasNoMistake(answerTally));
}

function getOpenQuestionStatus({ correction, reopened, error }: Question): Status {
  if (correction === undefined) return Pending;
  return formatReopenedToBoolean(reopened) ? Reopened : toStatus(!error);
}

const isRightlyChecked = ({ is_right, is_rightuser }: QuestionChoice): boolean => is_right === is_rightuser;

const getChoicesStatus = ({ choices }: Question): Status =>
  toStatus(isObject(choices) && Object.values(choices).every(isRightlyChecked));

const getTallyStatus = ({ answerTally }: Question): Status => toStatus(hasNoMistake(answerTally));

const isNeverJudged = () => '' as const;

const RULES: Record<Type, (question: Question) => Status | ''> = {
  [QuestionType.DragAndDrop]: getTallyStatus,
  [QuestionType.DragTheWords]: getTallyStatus,
  [QuestionType.FillInTheBlanks]: getTallyStatus,
  [QuestionType.ImageHotSpot]: getHotSpotStatus,
  [QuestionType.YesNo]: ({ response, responseuser }) => toStatus(response === responseuser),
  [QuestionType.MultipleChoice]: getChoicesStatus,
  [QuestionType.Poll]: isNeverJudged,
  [QuestionType.Rating]: isNeverJudged,
  [QuestionType.OpenQuestion]: getOpenQuestionStatus,
};

/** How the learner's answer was judged. Empty for polls, ratings and kinds that are not known. */
export const getQuestionStatus = (question: Question, kind: Type): Status | '' => getOwn(RULES, kind)?.(question) ?? '';
