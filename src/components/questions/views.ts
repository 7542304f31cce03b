// The views of all kinds, in one file of code: several screens show them, and none of them at first.

export { PollQuestion } from './PollQuestion/PollQuestion';
export { RatingQuestion } from './RatingQuestion/RatingQuestion';
export { TRQuestionsDragWordsQuestion } from './TRQuestionsDragWordsQuestion/TRQuestionsDragWordsQuestion';
export { TRQuestionsFillBlanksQuestion } from './TRQuestionsFillBlanksQuestion/TRQuestionsFillBlanksQuestion';
export { TRQuestionsMChoicesQuestion } from './TRQuestionsMChoicesQuestion/TRQuestionsMChoicesQuestion';
export { TRQuestionsRWrongQuestion } from './TRQuestionsRWrongQuestion/TRQuestionsRWrongQuestion';
