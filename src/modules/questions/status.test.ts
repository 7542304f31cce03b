import { getQuestionStatus } from './status';
import type { QuestionRecord, QuestionType } from './types';

test.each<[kind: QuestionType, question: Partial<QuestionRecord>, status: string]>([
  ['dragndrop', { answerTally: [1, '0'] }, 'success'],
  ['dragndrop', { answerTally: [1, 0] }, 'incorrect'],
  ['fillintheblanks', {}, 'success'],
  ['imagehotspot', { responseObject: '{"answerTally":[1]}' }, 'success'],
  ['imagehotspot', { responseObject: '{"answerTally":[1,0]}' }, 'incorrect'],
  ['imagehotspot', { responseObject: '{"answersArr":[]}' }, 'incorrect'],
  ['imagehotspot', { responseObject: '{' }, 'incorrect'],
  ['imagehotspot', {}, 'incorrect'],
  ['yesno', { response: 'yes', responseuser: 'yes' }, 'success'],
  ['yesno', { response: 'yes', responseuser: 'no' }, 'incorrect'],
  ['multiplechoice', { choices: { 7: { choiceId: 7, is_right: 1, is_rightuser: 1 } } }, 'success'],
  ['multiplechoice', { choices: { 7: { choiceId: 7, is_right: 0, is_rightuser: 1 } } }, 'incorrect'],
  ['multiplechoice', {}, 'incorrect'],
  ['multiplechoice', { choices: null }, 'incorrect'],
  ['openchoice', {}, 'pending'],
  ['openchoice', { correction: '', reopened: true }, 'success'],
  ['openchoice', { correction: '', reopened: 'true' }, 'reopened'],
  ['openchoice', { correction: '', error: true }, 'incorrect'],
  ['survey', { correction: '' }, ''],
])('a question of the kind "%s" with %j is "%s"', (kind, question, status) => {
  expect(getQuestionStatus(question, kind)).toBe(status);
});
