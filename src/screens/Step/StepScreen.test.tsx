/** @jest-environment jsdom */
import { BaseNavigationContainer } from '@react-navigation/native';
import { act } from '@testing-library/react';
import { BackHandler } from 'react-native';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFlag } from '@/modules/flags/actions';
import { storeStep, storeSteps } from '@/modules/steps/actions';
import { FLAGS, StepType } from '@/modules/steps/constants';
import { storeTraining } from '@/modules/trainings/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { Stack } from '@/utils/testNavigators';
import { StepScreen } from './StepScreen';
import type { StepParams } from './types';

jest.mock('./StepPlayers', () => ({ StepPlayers: {} }));

const [COURSE, STEP] = [171, 1711];
const { navigationRef } = NavigationService;

async function open(stepType: StepParams['stepType'], minSpendingDuration = 0) {
  const { store } = await startEmptyStore();
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { mytrainings: { enable_min_time: true }, feature: {} }, {}));
  store.dispatch(storeTraining(COURSE, { id: COURSE, isEnabledMinTimeToSpend: true }));
  store.dispatch(storeSteps({ [STEP]: { type: stepType, minSpendingDuration } }));
  const content = { stepTitle: '', trainingStepDescription: '', elapsedTime: 0, stepType: 'text', text: '' } as const;
  store.dispatch(storeStep(STEP, undefined, content));

  jest.useFakeTimers();
  jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove: jest.fn() });
  const step = <StepScreen trainingId={COURSE} stepId={STEP} stepType={stepType} title="Ladders" />;
  await renderInApp(
    <LayersHost>
      <BaseNavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Step">{() => step}</Stack.Screen>
        </Stack.Navigator>
      </BaseNavigationContainer>
    </LayersHost>,
    store,
  );
  return store;
}

const readOptions = () => navigationRef.current?.getCurrentOptions();

afterEach(() => void jest.useRealTimers());

test('a swipe closes a step only while nobody has to be asked or waited for', async () => {
  const store = await open(StepType.Text, 1);
  expect(readOptions()).toMatchObject({ gestureEnabled: false });
  await act(async () => jest.advanceTimersByTime(61_000));
  expect(readOptions()).toMatchObject({ gestureEnabled: true });
  act(() => void store.dispatch(storeFlag(FLAGS.FILES_UPLOAD_LOADING, true)));
  expect(readOptions()).toMatchObject({ gestureEnabled: false });
});

test('a package is never swiped away', async () => {
  await open(StepType.Scorm);
  expect(readOptions()).toMatchObject({ gestureEnabled: false });
});
