/*
 * Checks the two lines that `describeOutcome` picks, above all which state wins when several hold
 * at once.
 */
import { describeOutcome } from './heading';

/**
 * A passed exam with nothing pending. Each row overrides just the fields it names.
 */
const OUTCOME = { type: 'exam', firstname: 'Lea', isReopened: false, isExamPending: false, hasPassed: true } as const;

// The last row is pending as well as reopened, and reopened wins.
test.each<[Partial<Parameters<typeof describeOutcome>[0]>, string, string]>([
  [{ type: 'randomquiz' }, 'Congratulations, Lea!', 'You passed the quiz'],
  [{ hasPassed: false }, 'Oh no, Lea!', "You didn't pass the exam"],
  [{ pendingCorrection: true }, 'Hello, Lea!', 'This exam is pending correction'],
  [{ pendingCorrection: true, isExamPending: true }, 'Correction pending', 'Wait for the final results'],
  [
    { isExamPending: true, isReopened: true, questionsReopened: 2 },
    'Almost there, Lea!',
    'Corrector asked you to redo 2 questions',
  ],
])('%j reads "%s", "%s"', (outcome, title, subtitle) => {
  // The result also has a picture, which `toMatchObject` lets pass unchecked.
  expect(describeOutcome({ ...OUTCOME, ...outcome })).toMatchObject({ title, subtitle });
});
