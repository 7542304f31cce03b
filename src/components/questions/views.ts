// The views of all kinds, in one file of code: several screens show them, and none of them at first.

export { OpenQQuestion } from './OpenQQuestion/OpenQQuestion';
export { PollQuestion } from './PollQuestion/PollQuestion';
export { RatingQuestion } from './RatingQuestion/RatingQuestion';
export { TRQuestionsDDropQuestion } from './TRQuestionsDDropQuestion/TRQuestionsDDropQuestion';
export { TRQuestionsDragWordsQuestion } from './TRQuestionsDragWordsQuestion/TRQuestionsDragWordsQuestion';
export { TRQuestionsFillBlanksQuestion } from './TRQuestionsFillBlanksQuestion/TRQuestionsFillBlanksQuestion';
export { TRQuestionsImageHotSpotQuestion } from './TRQuestionsImageHotSpotQuestion/TRQuestionsImageHotSpotQuestion';
export { TRQuestionsMChoicesQuestion } from './TRQuestionsMChoicesQuestion/TRQuestionsMChoicesQuestion';
export { TRQuestionsOpenQQuestion } from './TRQuestionsOpenQQuestion/TRQuestionsOpenQQuestion';
export { TRQuestionsRWrongQuestion } from './TRQuestionsRWrongQuestion/TRQuestionsRWrongQuestion';
export { TRQuestionValidation } from './TRQuestionValidation/TRQuestionValidation';
