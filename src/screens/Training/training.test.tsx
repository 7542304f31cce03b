import { act } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { storeTraining } from '@/modules/trainings/actions';
import type { TrainingRecord } from '@/modules/trainings/types';
import { EVENTS, EventBus } from '@/services/EventBus';
import { startEmptyStore } from '@/store/testStore';
import { ExternalTraining } from './ExternalTraining';
import { TRTrainingGroupRankingTab } from './results/TRTrainingGroupRankingTab';
import { TrainingPage } from './TrainingPage';
import { TrainingScreen } from './TrainingScreen';

jest.mock('./TrainingPage', () => ({ TrainingPage: () => null }));
jest.mock('./ExternalTraining', () => ({ ExternalTraining: () => null }));

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

type Params = Parameters<typeof TrainingScreen>[0]['route']['params'];

async function show(record: Partial<TrainingRecord>, params: Partial<Params> = {}) {
  const { store } = await startEmptyStore();
  store.dispatch(storeTraining(5, { id: 5, isCached: true, ...record }));
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <SafeAreaInsetsContext value={NO_INSETS}>
          <TrainingScreen route={{ params: { trainingId: 5, ...params } }} />
        </SafeAreaInsetsContext>
      </Provider>,
    ),
  );
  return root;
}

test.each([
  [{ trainingProgress: 0 }, {}, 0],
  [{ trainingProgress: 1 }, {}, 1],
  [{ trainingProgress: 100 }, {}, 2],
  [{ progress: 33 }, {}, 1],
  [{ trainingProgress: 0 }, { trainingProgress: 50 }, 1],
  [{ trainingProgress: 100 }, { showStepsOnStart: true }, 1],
])('a course with %j, opened with %j, begins with tab %d', async (record, params, position) => {
  const root = await show(record, params);
  expect(root.findByType(TrainingPage).props.position).toBe(position);
});

test('signals change the tab, unless they mean one that a course does not have', async () => {
  const root = await show({});
  for (const tab of [2, 3]) await act(async () => EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, tab));
  expect(root.findByType(TrainingPage).props.position).toBe(2);
});

test.each([
  ['Open lab', 'https://lab.example/', ExternalTraining],
  ['Open lab', 'javascript:alert(1)', TrainingPage],
  ['Open lab', '', TrainingPage],
  ['GoodHabitz', 'https://lab.example/', TrainingPage],
])('an external course of "%s" at "%s" has the right page', async (trainingCatalogname, trainingCatalogurl, Page) => {
  const root = await show({ trainingCatalogexternal: true, trainingCatalogname, trainingCatalogurl });
  expect(root.findAllByType(Page)).toHaveLength(1);
});

test.each([
  ['subscription_progress', [4, 'Canteen', '64%']],
  ['steps_score', [4, 'Canteen', '58%', '100:00:00']],
  ['by_weather', [4, 'Canteen']],
])('groups ranked by "%s" show %j', async (rankingType, texts) => {
  const group = {
    groupId: 1,
    groupName: 'Canteen',
    displayPosition: 4,
    displayAverageProgress: 64,
    displayAverageScore: 58,
    displayAverageTime: 360000,
    belongsToGroup: false,
  };
  const { store } = await startEmptyStore();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <TRTrainingGroupRankingTab data={[group]} rankingType={rankingType} />
      </Provider>,
    ),
  );
  expect(root.findAllByType(TRStyledText).map(({ props }) => props.children)).toEqual(texts);
});
