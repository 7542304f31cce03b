/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { type ComponentProps, useState } from 'react';
import { getInitialAnswer } from '@/modules/questions/initialAnswers';
import type { DragWordsAnswer, QuestionRecord } from '@/modules/questions/types';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { TRQuestionsDragWordsQuestion } from './TRQuestionsDragWordsQuestion';

beforeAll(loadOutlines);

const CAPITALS: QuestionRecord = {
  questionanswerId: 5,
  idStep: 9001,
  questionType: 'dragthewords',
  questionBits: ['France: ', '<p>, Norway: ', '.'],
  questionTags: ['Paris', 'R&amp;D', 'Oslo'],
};

const storeAnswer = jest.fn();

function Answering() {
  const [field, setField] = useState(getInitialAnswer('dragthewords', CAPITALS) ?? []);
  storeAnswer.mockImplementation((_step, _question, slots: DragWordsAnswer) => setField(slots));
  return (
    <TRQuestionsDragWordsQuestion content={CAPITALS} field={field} stepState="in_progress" storeAnswer={storeAnswer} />
  );
}

test('a word goes into the first empty blank, comes back behind the others, and stays out of a full text', async () => {
  const { getAllByRole, getByRole } = await renderInApp(<Answering />);
  const press = (name: string) => {
    fireEvent.click(getByRole('button', { name }));
    return getAllByRole('button').map((button) => button.getAttribute('aria-label'));
  };
  const [first, second] = ['France: … Norway:', 'Norway: …'];
  expect(press('Paris')).toEqual([`Paris, ${first}`, second, 'R&D', 'Oslo']);
  expect(press('Oslo')).toEqual([`Paris, ${first}`, `Oslo, ${second}`, 'R&D']);
  // What was pressed has gone, and the words that are left have no room.
  expect(document.activeElement).toBe(getByRole('button', { name: `Paris, ${first}` }));
  expect(press('R&D')).toHaveLength(3);
  expect(press(`Paris, ${first}`)).toEqual([first, `Oslo, ${second}`, 'R&D', 'Paris']);
  expect(document.activeElement).toBe(getByRole('button', { name: 'R&D' }));

  expect(storeAnswer).toHaveBeenCalledTimes(3);
  const [step, question, slots] = storeAnswer.mock.lastCall ?? [];
  expect([step, question]).toEqual([9001, 5]);
  expect(slots.map(({ index }: DragWordsAnswer[number]) => index)).toEqual([0, 1, 2, 3, 4, 5]);
});

const toSlots = (words: string[]): DragWordsAnswer => words.map((data, index) => ({ data, type: 'tags', index }));

const ANSWERED: QuestionRecord = {
  ...CAPITALS,
  questionBits: ['', '', '', ''],
  answersArr: ['Paris', 'Rome', ''],
  correctAnswers: ['Paris', 'Oslo', 'Rome'],
};

test.each<[Partial<ComponentProps<typeof TRQuestionsDragWordsQuestion>>, string[]]>([
  [{ stepState: 'user', field: toSlots(['Paris', 'Rome', '']) }, ['Paris', 'Rome', 'Missing answer']],
  [
    { stepState: 'tarvion' },
    [
      ...['Paris, Good answer', 'Rome, Wrong answer', 'Missing answer, Wrong answer'],
      ...['Paris, Good answer', 'Oslo, Correction', 'Rome, Correction'],
    ],
  ],
  [
    { stepState: 'tarvion', isRight: true, content: { ...ANSWERED, answersArr: ['Paris', 'Oslo', 'Rome'] } },
    ['Paris, Good answer', 'Oslo, Good answer', 'Rome, Good answer'],
  ],
])('sent words with %j are spoken as %j', async (props, expected) => {
  const { getAllByRole } = await renderInApp(
    <TRQuestionsDragWordsQuestion
      content={ANSWERED}
      field={toSlots(['Paris', 'Oslo', 'Rome'])}
      stepState="user"
      storeAnswer={storeAnswer}
      showQuizCorrection
      {...props}
    />,
  );
  expect(getAllByRole('img').map((word) => word.getAttribute('aria-label'))).toEqual(expected);
});
