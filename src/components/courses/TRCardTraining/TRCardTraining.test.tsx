import { act, type ReactElement } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import type { TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { startEmptyStore } from '@/store/testStore';
import { type CardTrainingType, CardTrainingTypes } from './layouts';
import { TRCardTraining } from './TRCardTraining';
import type { TrainingCardRecord } from './types';

const mockDraw = jest.fn((_: TRStyledTextProps) => null);
jest.mock('@/components/basics/TRStyledText/TRStyledText', () => ({
  TRStyledText: (props: TRStyledTextProps) => mockDraw(props),
}));

const drawnTexts = () => mockDraw.mock.calls.map(([{ children }]) => children);

async function show(cards: ReactElement) {
  const { store } = await startEmptyStore();
  mockDraw.mockClear();
  const tree = await act(async () => create(<Provider store={store}>{cards}</Provider>));
  return (changed: ReactElement) => act(async () => tree.update(<Provider store={store}>{changed}</Provider>));
}

const { CARD_TRAINING_MY_TRAININGS: MY_TRAININGS, CARD_TRAINING_CATALOG: CATALOG } = CardTrainingTypes;

test.each<[CardTrainingType, Partial<TrainingCardRecord>, string[]]>([
  [MY_TRAININGS, { progress: 0, score: 0, educationalTime: '-' }, ['Progress', '0%', 'Score', '0%']],
  [MY_TRAININGS, { progress: null, score: 50, isRecommended: true, type: 'Remote' }, ['Score', '50%', 'Remote']],
  [CATALOG, { progress: 30, isRecommended: true, educationalTime: '1h30' }, ['Recommended', '1h30']],
  [CATALOG, { type: 'Path', trainings: [1, 2, 3] }, ['3 courses']],
  [CATALOG, { type: 'Path', trainings: [] }, ['Path']],
])('%s tells of %j: %j', async (cardType, training, texts) => {
  await show(<TRCardTraining training={{ id: 1, title: 'Tools', ...training }} cardType={cardType} flexWidth />);
  expect(drawnTexts()).toEqual(['Tools', ...texts]);
});

const IDS = Array.from({ length: 200 }, (_, index) => index);

test('of 200 cards only the one that changed is drawn again', async () => {
  const draw = (changed?: number) => (
    <>
      {IDS.map((id) => (
        <TRCardTraining
          key={id}
          // As from a list that makes its records and callbacks anew each time.
          training={{ id, title: id === changed ? 'Changed' : `Course ${id}`, progress: 30 }}
          cardType={MY_TRAININGS}
          onPress={() => undefined}
          flexWidth
        />
      ))}
    </>
  );
  const update = await show(draw());
  mockDraw.mockClear();
  await update(draw(7));
  expect(drawnTexts()).toEqual(['Changed', 'Progress', '30%']);
});
