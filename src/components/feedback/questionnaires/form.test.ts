/*
 * Checks the rules of the form without drawing anything: what a press does to the answers, the
 * comment and the wish to test, and what the report holds. Forms come from createForm, presses go
 * through answerQuestion, and read flattens the result into one list for comparing.
 */
import { answerQuestion, createForm, toReport } from './form';
import type { Answer, FeedbackForm } from './types';

/**
 * A single answer followed by a list, as with a rating and its reasons.
 */
const ASKED = createForm([
  { key: 'how_likely_you_recommend_app_peers', answer: null },
  { key: 'what_makes_you_feel_this_way', answer: [] },
]);

const EASE = createForm([{ key: 'how_easy_navigate_course', answer: null }]);

/**
 * Fills both fields, so that a case shows whether a press has emptied them.
 */
const withComment = (form: FeedbackForm): FeedbackForm => ({ ...form, comment: 'More colours', isTester: true });

const read = ({ questions, comment, isTester }: FeedbackForm) => [
  ...questions.map(({ answer }) => answer),
  comment,
  isTester,
];

/** The page, and what was pressed there. */
type Press = [step: number, pressed: Answer];

// Every case starts from a rating of 3 with one reason. A 2 shares its group with 3 and keeps the
// reason, while 4 and 5 belong to other groups and empty the list. Choosing no reason empties the
// comment and the wish as well.
test.each<[string, Press[], unknown[]]>([
  ['a rating as bad as the last one', [[0, 2]], [2, ['other'], 'More colours', true]],
  ['a better rating', [[0, 4]], [4, [], 'More colours', true]],
  ['the best rating', [[0, 5]], [5, [], 'More colours', true]],
  ['no reason any more', [[1, []]], [3, [], '', false]],
])('%s', (_name, presses, expected) => {
  const filled = withComment(answerQuestion(answerQuestion(ASKED, 0, 3), 1, ['other']));
  expect(read(presses.reduce((form, [step, pressed]) => answerQuestion(form, step, pressed), filled))).toEqual(
    expected,
  );
});

// Taking the option back keeps the comment. The next choice then finds null as the former answer,
// and the last argument decides what happens.
test('the chosen option is taken back, and where that is wanted the next one begins the comment anew', () => {
  const taken = answerQuestion(withComment(answerQuestion(EASE, 0, 'easy')), 0, 'easy');
  expect(read(taken)).toEqual([null, 'More colours', true]);
  expect(read(answerQuestion(taken, 0, 'very_easy'))).toEqual(['very_easy', 'More colours', true]);
  expect(read(answerQuestion(taken, 0, 'very_easy', true))).toEqual(['very_easy', '', false]);
});

test('the report names the wish to test only where it was offered', () => {
  const form = answerQuestion(EASE, 0, 'easy');
  expect(toReport(form, false)).toEqual({ how_easy_navigate_course: 'easy', what_could_improve: '' });
  expect(toReport(form, true)).toHaveProperty('beta_testing', false);
});
