/** @jest-environment jsdom */
import { act, fireEvent, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import type { DDropAnswer, QuestionRecord } from '@/modules/questions/types';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { TRQuestionsDDropQuestion } from './TRQuestionsDDropQuestion';

type Props = Partial<ComponentProps<typeof TRQuestionsDDropQuestion>>;

const toCard = (text: string) => ({ img: '', text });

const [BURN, CUT, SPRAIN] = [toCard('<b>Burn</b>'), toCard('Cut'), toCard('Sprain')];
const [PLASTER, WATER, ICE] = [toCard('Plaster'), toCard('Water'), toCard('Ice')];

const ask = (top = [BURN, CUT, SPRAIN], bottom = [PLASTER, WATER, ICE]): QuestionRecord => ({
  questionanswerId: 4,
  idStep: 9001,
  questionType: 'dragndrop',
  response: { top, bottom },
});

const storeAnswer = jest.fn<void, [number, number, DDropAnswer]>();

async function show(props: Props) {
  const draw = (changed: Props) => (
    <TRQuestionsDDropQuestion content={ask()} storeAnswer={storeAnswer} {...props} {...changed} />
  );
  const { rerender } = await renderInApp(draw({}));
  jest.useFakeTimers();
  return (changed: Props) => rerender(draw(changed));
}

/** "…" lets two chosen cards become a pair. A number lets that many milliseconds go by. */
function press(...names: (string | number)[]) {
  for (const name of names) {
    if (typeof name === 'number') jest.advanceTimersByTime(name);
    else if (name === '…') act(() => void jest.advanceTimersByTime(250));
    else fireEvent.click(screen.getByRole('button', { name }));
  }
}

const readButtons = () => screen.queryAllByRole('button').map((button) => button.getAttribute('aria-label'));

/** The right cards of each stored answer, in the order of the left ones. */
const readStored = () =>
  storeAnswer.mock.calls.map(([, , { right_list }]) => right_list.map((card) => card?.text ?? '-').join(' '));

beforeAll(loadOutlines);
beforeEach(() => storeAnswer.mockClear());
afterEach(() => void jest.useRealTimers());

test.each<[string, Props, (string | number)[], string[]]>([
  [
    'the last two cards pair themselves',
    {},
    ['Cut', 'Plaster', '…', 'Burn', 'Ice', '…'],
    ['- Plaster -', 'Ice Plaster -', 'Ice Plaster Water'],
  ],
  [
    'a pair that is taken apart does not come back by itself',
    { content: ask([BURN, CUT], [PLASTER, WATER]) },
    ['Burn', 'Water', '…', 1500, 'Burn, Water', 'Burn', 'Water', '…'],
    ['Water -', 'Water Plaster', '- Plaster', 'Water Plaster'],
  ],
  [
    'after the last pair has made itself, presses take none apart until they have stopped',
    {},
    ['Cut', 'Plaster', '…', 'Burn', 'Water', '…', 450, 'Burn, Water', 1400, 'Sprain, Ice', 1500, 'Sprain, Ice'],
    ['- Plaster -', 'Water Plaster -', 'Water Plaster Ice', 'Water Plaster -'],
  ],
  [
    'whoever goes on pressing a pair means it',
    {},
    ['Cut', 'Plaster', '…', 'Burn', 'Water', '…', 450, 'Burn, Water', 450, 'Burn, Water', 450, 'Burn, Water'],
    ['- Plaster -', 'Water Plaster -', 'Water Plaster Ice', '- Plaster Ice'],
  ],
  [
    'a key that is held takes no pair apart',
    {},
    ['Cut', 'Plaster', '…', 'Burn', 'Water', '…', 250, 'Cut, Plaster', ...Array(9).fill([33, 'Cut, Plaster']).flat()],
    ['- Plaster -', 'Water Plaster -', 'Water Plaster Ice'],
  ],
  ['a single pair is made by hand', { content: ask([BURN], [WATER]) }, ['Burn', 'Water', '…'], ['Water']],
  [
    'cards that are left over can be taken at once',
    { content: ask([BURN, CUT], [PLASTER, WATER, ICE]) },
    ['Cut', 'Plaster', '…', 'Cut, Plaster', 'Burn, Water', 'Burn', 'Ice', '…'],
    ['- Plaster', 'Water Plaster', '- Plaster', 'Ice Plaster'],
  ],
  ['a right card waits for a left one', {}, ['Water', '…', 'Burn', '…'], []],
  ['a card pressed again is no longer chosen', {}, ['Burn', 'Water', 'Burn', '…'], []],
  [
    'the next left card need not wait for the pair before it',
    {},
    ['Burn', 'Water', 'Ice', 'Cut', 'Ice', '…'],
    ['Water - -', 'Water Ice -', 'Water Ice Plaster'],
  ],
  [
    'a left card that has just been paired with the last right one is not chosen',
    { content: ask([BURN, CUT], [PLASTER, WATER]) },
    ['Burn', 'Water', 'Cut', 1500, 'Cut, Plaster', 'Plaster', '…'],
    ['Water -', 'Water Plaster', 'Water -'],
  ],
  [
    'what was answered before is kept',
    { answer: { left_list: [BURN, CUT, SPRAIN], right_list: [null, { ...ICE }, null] } },
    ['Burn', 'Water', '…'],
    ['Water Ice -', 'Water Ice Plaster'],
  ],
])('%s', async (_, props, presses, stored) => {
  await show(props);
  press(...presses);
  expect(readStored()).toEqual(stored);
});

test('a pair counts also when the next question comes at once', async () => {
  const change = await show({});
  press('Burn', 'Water');
  change({ content: { ...ask(), questionanswerId: 5 } });
  expect(readStored()).toEqual(['Water - -']);
  expect(storeAnswer).toHaveBeenCalledWith(9001, 4, expect.anything());
});

test('while the row of questions is dragged, a press means no card', async () => {
  await show({});
  act(() => EventBus.emit(EVENTS.START_SWITCH_TO_ANOTHER_QUESTION));
  press('Burn', 'Water', '…');
  expect(storeAnswer).not.toHaveBeenCalled();
  act(() => EventBus.emit(EVENTS.END_SWITCH_TO_ANOTHER_QUESTION));
  press('Burn', 'Water', '…');
  expect(readStored()).toEqual(['Water - -']);
});

test('the view of a boost goes on with the next question', async () => {
  const update = await show({ isBoost: true });
  press('Burn', 'Water', '…', 'Cut');
  update({ stepState: 'tarvion' });
  update({ content: ask([SPRAIN, CUT], [ICE, PLASTER]) });
  expect(readButtons()).toEqual(['Sprain', 'Cut', 'Ice', 'Plaster']);
  expect(screen.queryByRole('button', { pressed: true })).toBeNull();
});

test('pictures are called by their numbers', async () => {
  const pictures = ['a', 'b'].map((name) => ({ img: `https://acme.example/${name}.png`, text: '' }));
  await show({ content: ask(pictures, [WATER, ICE]) });
  expect(readButtons()).toEqual(['Image 1', 'Image 2', 'Water', 'Ice']);
});

test.each<[Props, string[]]>([
  [{ stepState: 'user' }, ['Burn, Plaster', 'Cut, Missing answer', 'Sprain, Ice']],
  [{ stepState: 'reopened', showQuizCorrection: true }, ['Burn, Plaster', 'Cut, Missing answer', 'Sprain, Ice']],
  [
    { stepState: 'tarvion', showQuizCorrection: true },
    [
      'Burn, Plaster, Wrong answer',
      'Water, Correction',
      'Cut, Missing answer, Wrong answer',
      'Missing answer, Correction',
      'Sprain, Ice, Good answer',
    ],
  ],
])('an answer that was sent, with %j, reads %j', async (props, expected) => {
  await show({
    content: { ...ask(), originalResponse: [[BURN, WATER], [CUT], [SPRAIN, ICE]] },
    response: [[BURN, PLASTER], [CUT], [SPRAIN, ICE], []],
    answerTally: [0, '0', 1],
    ...props,
  });
  expect(screen.getAllByRole('img').map((pair) => pair.getAttribute('aria-label'))).toEqual(expected);
});
