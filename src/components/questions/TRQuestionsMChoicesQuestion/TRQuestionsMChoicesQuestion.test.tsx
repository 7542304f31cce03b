/** @jest-environment jsdom */
import { fireEvent, within } from '@testing-library/react';
import type { ComponentProps } from 'react';
import type { MChoicesAnswer, QuestionRecord } from '@/modules/questions/types';
import { renderInApp } from '@/store/renderInApp';
import { TRQuestionsMChoicesQuestion } from './TRQuestionsMChoicesQuestion';

type Props = ComponentProps<typeof TRQuestionsMChoicesQuestion>;

const KIT: QuestionRecord = {
  questionanswerId: 3,
  idStep: 9001,
  questionId: 103,
  questionType: 'multiplechoice',
  question: 'What belongs into a first-aid kit?',
  explication: 'Sugar helps nobody.',
  choices: {
    31: { choiceId: 31, choice: 'Plasters' },
    32: { choiceId: 32, choice: 'Gloves' },
    33: { choiceId: 33, choice: 'Sugar' },
    34: { choiceId: 34, choice: '' },
  },
};
const NOTHING: MChoicesAnswer = { 31: false, 32: false, 33: false, 34: false };

async function show(props: Partial<Props> = {}) {
  const storeAnswer = jest.fn<void, Parameters<Props['storeAnswer']>>();
  const { container, queryByText, unmount } = await renderInApp(
    <TRQuestionsMChoicesQuestion
      content={KIT}
      stepState="in_progress"
      allowMultipleChoices
      checks={NOTHING}
      storeAnswer={storeAnswer}
      {...props}
    />,
  );
  const rows = within(container).getAllByRole(props.allowMultipleChoices === false ? 'radio' : 'checkbox');
  return { rows, names: rows.map((row) => row.getAttribute('aria-label')), storeAnswer, queryByText, unmount };
}

test.each<[string, Partial<Props>, checked: number[]]>([
  ['is added to the others', { checks: { ...NOTHING, 33: true } }, [31, 33]],
  ['is taken back', { checks: { ...NOTHING, 31: true, 33: true } }, [33]],
  ['takes the place of the other', { allowMultipleChoices: false, checks: { ...NOTHING, 33: true } }, [31]],
  ['is taken back as the only one', { allowMultipleChoices: false, checks: { ...NOTHING, 31: true } }, []],
])('a pressed choice %s', async (_, props, checked) => {
  const { rows, storeAnswer } = await show(props);
  expect(rows).toHaveLength(3);
  if (rows[0]) fireEvent.click(rows[0]);
  const answer = { ...NOTHING, ...Object.fromEntries(checked.map((id) => [id, true])) };
  expect(storeAnswer).toHaveBeenCalledWith(9001, 3, answer);
});

test.each<[Partial<Props>, names: string[], isExplained: boolean]>([
  [{ stepState: 'tarvion' }, ['Plasters, Good answer', 'Gloves, Correction', 'Sugar, Wrong answer'], true],
  [{ stepState: 'user', showQuizCorrection: false }, ['Plasters', 'Gloves', 'Sugar'], true],
  [{ stepState: 'tarvion', isBoost: true, showQuizCorrection: false }, ['Plasters', 'Gloves', 'Sugar'], false],
])('sent answers with %j read %j', async (props, expected, isExplained) => {
  const checks = { 31: true, 33: true };
  const { rows, names, storeAnswer, queryByText } = await show({
    checks,
    correctChecks: { 31: true, 32: true },
    ...props,
  });
  expect(names.slice(0, 3)).toEqual(expected);
  expect(rows.map((row) => row.getAttribute('aria-checked'))).toEqual(['true', 'false', 'true', 'false']);
  expect(queryByText('Sugar helps nobody.') !== null).toBe(isExplained);
  for (const row of rows) fireEvent.click(row);
  expect(storeAnswer).not.toHaveBeenCalled();
});

test('a random order stays with its question, and is gone in the correction', async () => {
  // Two orders of so many are the same once in a thousand million times.
  const ids = Array.from({ length: 13 }, (_, index) => index + 1);
  const choices = Object.fromEntries(ids.map((choiceId) => [choiceId, { choiceId, choice: `${choiceId}` }]));
  const content = { ...KIT, choices, randomizeAnswers: 1 };
  const { names, unmount } = await show({ content });
  unmount();

  expect((await show({ content: { ...content } })).names).toEqual(names);
  expect((await show({ content: { ...content, questionId: 104 } })).names).not.toEqual(names);
  expect((await show({ content, stepState: 'tarvion' })).names).toEqual(ids.map(String));
});
