/** @jest-environment jsdom */
import { BaseNavigationContainer } from '@react-navigation/native';
import { act, fireEvent } from '@testing-library/react';
import { Fragment } from 'react';
import { BackHandler } from 'react-native';
import type { TRSwiperFlatListProps } from '@/components/lists/TRSwiperFlatList/TRSwiperFlatList';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { storeTokens } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { dropDraft, storeDraft } from '@/modules/drafts/actions';
import { storeRecord } from '@/modules/outbox/actions';
import { storeProfile } from '@/modules/profile/actions';
import { storeAnswer, storeInitialAnswers } from '@/modules/questions/actions';
import { formattedAnswersSelector } from '@/modules/questions/selectors/answers';
import type { QuestionRecord } from '@/modules/questions/types';
import { storeStep, storeSteps, validateQuestions } from '@/modules/steps/actions';
import { storeTraining } from '@/modules/trainings/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { Stack } from '@/utils/testNavigators';
import { QuestionsScreen } from './QuestionsScreen';

// Where nothing has a size, it shows no card.
jest.mock('@/components/lists/TRSwiperFlatList/TRSwiperFlatList', () => ({
  TRSwiperFlatList: (props: TRSwiperFlatListProps<{ key: string }>) => mockPager(props),
}));
const mockPager = ({ slides, renderItem }: TRSwiperFlatListProps<{ key: string }>) =>
  slides?.map((item, index) => <Fragment key={item.key}>{renderItem({ item, index })}</Fragment>);

const [COURSE, QUIZ] = [151, 1519];
const QUESTION: QuestionRecord = { questionanswerId: 1, idStep: QUIZ, questionType: 'openchoice', position: 1 };

const RUN = [`run ${QUIZ}`, { isUnsent: true }] as const;

const { navigationRef } = NavigationService;
const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(seconds * 1000));

/** Opens a quiz for which the learner has to take a minute. */
async function start(duration?: number, questions = [QUESTION]) {
  const { store } = await startEmptyStore();
  const content = { stepTitle: '', trainingStepDescription: '', elapsedTime: 10, questions };
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { mytrainings: { enable_min_time: true }, feature: {} }, {}));
  store.dispatch(storeTraining(COURSE, { id: COURSE, isEnabledMinTimeToSpend: true }));
  store.dispatch(storeSteps({ [QUIZ]: { type: 'quiz', minSpendingDuration: 1 } }));
  store.dispatch(storeStep(QUIZ, undefined, { ...content, stepType: 'quiz' }));
  store.dispatch(storeInitialAnswers(QUIZ, { 1: { type: 'openchoice', value: '' } }));
  store.dispatch(storeDraft(...RUN));
  const dispatch = jest.spyOn(store, 'dispatch');

  jest.useFakeTimers();
  jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove: jest.fn() });
  const params = {
    trainingId: COURSE,
    stepId: QUIZ,
    stepType: 'quiz',
    state: 'in_progress',
    title: 'a',
    duration,
  } as const;
  const app = await renderInApp(
    <LayersHost>
      <BaseNavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Step">{() => null}</Stack.Screen>
          <Stack.Screen name="Questions">{() => <QuestionsScreen route={{ params }} />}</Stack.Screen>
        </Stack.Navigator>
      </BaseNavigationContainer>
    </LayersHost>,
    store,
  );
  const open = () => act(async () => NavigationService.navigate('Questions', params));
  await open();
  return {
    ...app,
    open,
    countSends: () => dispatch.mock.calls.filter(([action]) => validateQuestions.match(action)).length,
  };
}

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the answers can be sent once the learner has spent the time that the quiz asks for', async () => {
  const { getByRole } = await start();
  const canSend = () => !getByRole('button', { name: 'Send' }).hasAttribute('disabled');
  await pass(50);
  expect(canSend()).toBe(false);
  await pass(1);
  expect(canSend()).toBe(true);
});

test('when the time ends while somebody is asked whether to leave, the answers go, once', async () => {
  const { store, getByRole, queryByText, countSends } = await start(1);
  const isAsked = () => queryByText('Are you leaving?') !== null;
  await act(async () => void store.dispatch(storeAnswer(QUIZ, 1, 'a')));
  fireEvent.click(getByRole('button', { name: 'Back' }));
  expect(isAsked()).toBe(true);
  await pass(60);
  expect([isAsked(), countSends()]).toEqual([true, 0]);
  await pass(60);
  expect([isAsked(), countSends()]).toEqual([false, 1]);
});

test('answers that wait in the outbox are left without a question', async () => {
  const { store, getByRole, queryByText } = await start();
  await act(async () => {
    store.dispatch(storeTokens({ accessToken: 'a', refreshToken: 'b' }));
    store.dispatch(storeProfile({ id: 7 }));
    store.dispatch(storeAnswer(QUIZ, 1, 'a'));
    const content = { answers: formattedAnswersSelector(store.getState(), QUIZ) };
    const sent = { type: validateQuestions.type, line: `state/${QUIZ}`, content };
    store.dispatch(storeRecord({ ...sent, id: '1', owner: '/7', status: 'waiting', tries: 1, nextTry: 0 }));
  });
  await act(async () => void fireEvent.click(getByRole('button', { name: 'Back' })));
  expect([queryByText('Are you leaving?'), navigationRef.getCurrentRoute()?.name]).toEqual([null, 'Step']);
});

test('a quiz without questions says so, and lets the learner go back', async () => {
  const { getByRole, getByText } = await start(undefined, []);
  getByText(/^This quiz is not available/);
  await act(async () => void fireEvent.click(getByRole('button', { name: 'Back' })));
  expect(navigationRef.getCurrentRoute()?.name).toBe('Step');
});

test('Back to a run that has ended meanwhile leads to its step', async () => {
  const { store, open } = await start();
  await act(async () => NavigationService.goBack());
  await open();
  expect(navigationRef.getCurrentRoute()?.name).toBe('Questions');

  await act(async () => NavigationService.goBack());
  store.dispatch(dropDraft(...RUN));
  await open();
  expect(navigationRef.getCurrentRoute()?.name).toBe('Step');
});
