import { BaseNavigationContainer } from '@react-navigation/native';
import { BackHandler } from 'react-native';
import { act, create } from 'react-test-renderer';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { Stack } from '@/utils/testNavigators';
import { useBackButton } from './useLeaving';

const onBack = jest.fn();
function Step() {
  useBackButton(onBack);
  return null;
}

test('the step hears the back button only while no page lies above it', async () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const { navigationRef } = NavigationService;
  const app = (
    <BaseNavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Step" component={Step} />
        <Stack.Screen name="Image">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </BaseNavigationContainer>
  );
  await act(async () => void create(app));
  const answer = listen.mock.lastCall?.[1];
  const press = () => answer?.({ type: 'hardwareBackPress', timeStamp: 0 });

  await act(async () => NavigationService.navigate('Image', { source: { uri: 'a' } }));
  expect([press(), onBack.mock.calls.length]).toEqual([false, 0]);
  await act(async () => NavigationService.goBack());
  expect([press(), onBack.mock.calls.length]).toEqual([true, 1]);
});
