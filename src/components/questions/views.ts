// The views of all kinds, in one file of code: several screens show them, and none of them at first.

export { PollQuestion } from './PollQuestion/PollQuestion';
export { RatingQuestion } from './RatingQuestion/RatingQuestion';
export { TRQuestionsMChoicesQuestion } from './TRQuestionsMChoicesQuestion/TRQuestionsMChoicesQuestion';
export { TRQuestionsRWrongQuestion } from './TRQuestionsRWrongQuestion/TRQuestionsRWrongQuestion';
