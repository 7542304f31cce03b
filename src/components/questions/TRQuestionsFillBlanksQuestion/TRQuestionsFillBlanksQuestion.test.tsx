/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import type { QuestionRecord } from '@/modules/questions/types';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { TRQuestionsFillBlanksQuestion } from './TRQuestionsFillBlanksQuestion';

beforeAll(loadOutlines);

type Props = ComponentProps<typeof TRQuestionsFillBlanksQuestion>;

const BURN: QuestionRecord = {
  questionanswerId: 6,
  idStep: 9001,
  questionType: 'fillintheblanks',
  questionBits: ['<p>Cool a burn for ', ' minutes under ', ' water.'],
  questionTips: ['Longer than you think.', '', 'Not ice.'],
  correctAnswers: [
    ['10', 'ten'],
    ['lukewarm', 'tepid', 'cool'],
  ],
};

const storeAnswer = jest.fn();

const draw = (props: Partial<Props>) => (
  <TRQuestionsFillBlanksQuestion
    content={BURN}
    stepState="in_progress"
    storeAnswer={storeAnswer}
    showQuizCorrection={false}
    {...props}
  />
);

test('each letter stores all texts, and the next question of a boost begins with empty blanks', async () => {
  const { getByRole, getAllByRole, rerender } = await renderInApp(draw({ isBoost: true, typedTexts: { 1: 'cool' } }));
  fireEvent.change(getByRole('textbox', { name: 'Cool a burn for … minutes under' }), { target: { value: 'ten ' } });
  expect(storeAnswer).toHaveBeenLastCalledWith(9001, 6, { 0: 'ten', 1: 'cool' });

  const read = () => getAllByRole('textbox').map((field) => (field instanceof HTMLInputElement ? field.value : null));
  expect(read()).toEqual(['ten ', 'cool']);
  rerender(draw({ isBoost: true, content: { ...BURN, questionanswerId: 7 } }));
  expect(read()).toEqual(['', '']);
});

test('the blanks with a tip have a button for it, and so has the end of the text', async () => {
  const emit = jest.spyOn(EventBus, 'emit');
  const { getAllByRole } = await renderInApp(draw({}));
  for (const button of getAllByRole('button', { name: 'Information' })) fireEvent.click(button);
  expect(emit.mock.calls).toEqual(['Longer than you think.', 'Not ice.'].map((tip) => [EVENTS.SHOW_POPUP_DIALOG, tip]));
});

const TYPED = ['<b>10</b>', ''];

test.each<[Partial<Props>, string[]]>([
  [{ stepState: 'user' }, ['<b>10</b>', 'Missing answer']],
  [{ stepState: 'user', showQuizCorrection: true }, ['<b>10</b>, Good answer', 'Missing answer, Wrong answer']],
  [
    { stepState: 'tarvion', showQuizCorrection: true },
    [
      ...['<b>10</b>, Good answer', 'Missing answer, Wrong answer'],
      ...['10/ten, Good answer', 'lukewarm/tepid, Correction'],
    ],
  ],
  [
    { stepState: 'tarvion', showQuizCorrection: true, correctAnswers: [1, 1] },
    ['<b>10</b>, Good answer', 'Missing answer, Good answer'],
  ],
])('sent texts with %j are spoken as %j', async (props, expected) => {
  const { getAllByRole, getByText } = await renderInApp(draw({ answers: TYPED, correctAnswers: [1, 0], ...props }));
  expect(getAllByRole('img').map((text) => text.getAttribute('aria-label'))).toEqual(expected);
  getByText('<b>10</b>');
});
