import { act, type ReactElement } from 'react';
import { Dimensions, ScrollView } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { startEmptyStore } from '@/store/testStore';
import { type SlidingPage, TRSlidingPage } from './TRSlidingPage';
import { withoutExclamation } from './withoutExclamation';

const NO_INSETS = { top: 0, bottom: 0, left: 0, right: 0 };

const Image = () => null;

const pages: SlidingPage[] = [
  { key: 0, Image, title: 'boost_onboarding.first.title', description: 'boost_onboarding.first.description' },
  { key: 1, Image, title: 'boost_onboarding.second.title', description: 'boost_onboarding.second.description' },
];

async function draw(element: ReactElement) {
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  const { store } = await startEmptyStore();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <SafeAreaInsetsContext value={NO_INSETS}>{element}</SafeAreaInsetsContext>
      </Provider>,
    ),
  );
  return root;
}

/** Where the scroll tells that it stands after a press on "Next". */
const WAYS = [
  { name: 'counts at once', places: [], button: 'done' },
  { name: 'counts while the page is on its way', places: [2, 150], button: 'done' },
  { name: 'counts until a finger pulls the page back', places: [150, 100], button: 'next' },
  { name: 'leaves later swipes alone', places: [150, 400, 150], button: 'next' },
];

test.each(WAYS)('a press $name', async ({ places, button }) => {
  const root = await draw(<TRSlidingPage data={pages} />);
  await act(async () => root.findByType(TRButton).props.onPress());
  for (const x of places) {
    const nativeEvent = { contentOffset: { x, y: 0 }, layoutMeasurement: { width: 400, height: 700 } };
    await act(async () => root.findByType(ScrollView).props.onScroll({ nativeEvent }));
  }
  expect(root.findByType(TRButton).props.testID).toBe(`sliding_page_button_${button}`);
});

test.each([
  ['the first of two pages', <TRSlidingPage key={0} data={pages} />, true],
  ['the only page', <TRSlidingPage key={0} data={pages.slice(1)} />, false],
  ['a page whose end is being saved', <TRSlidingPage key={0} data={pages} isLoading />, false],
])('%s can be skipped: %p', async (_name, element, canSkip) => {
  const root = await draw(element);
  expect(root.findAllByProps({ testID: 'sliding_page_button_skip' }).length > 0).toBe(canSkip);
});

test.each([
  ["Let's go!", "Let's go"],
  ["C'est parti !", "C'est parti"],
  ['出发！', '出发'],
  ['Los geht es', 'Los geht es'],
  ['¡Vamos!', 'Vamos'],
])('%s is a button with %s', (text, label) => {
  expect(withoutExclamation(text)).toBe(label);
});
