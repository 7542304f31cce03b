// The views of all kinds, in one file of code: several screens show them, and none of them at first.

export { TRQuestionsRWrongQuestion } from './TRQuestionsRWrongQuestion/TRQuestionsRWrongQuestion';
