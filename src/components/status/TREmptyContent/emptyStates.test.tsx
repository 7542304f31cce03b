import { act, type ReactElement } from 'react';
import { Dimensions } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { TRErrorContent } from '@/components/status/TRErrorContent/TRErrorContent';
import { ErrorContentIllustration } from '@/illustrations/ErrorContentIllustration';
import { startEmptyStore } from '@/store/testStore';
import { TREmptyContent } from './TREmptyContent';

async function draw(element: ReactElement) {
  const { store } = await startEmptyStore();
  const { root } = await act(async () => create(<Provider store={store}>{element}</Provider>));
  return root;
}

const noop = () => undefined;

const BLOCKS: Record<string, [ReactElement, string[]]> = {
  'nothing to show': [<TREmptyContent key={0} textButton="Retry" onPress={noop} />, []],
  'nothing to show, with a button': [<TREmptyContent key={0} textButton="Retry" showButton />, ['Retry']],
  'nothing loaded': [<TREmptyContentWithButton key={0} buttonText="Retry" onPress={noop} />, ['Retry']],
  'nothing loaded, with another way': [
    <TREmptyContentWithButton key={0} buttonText="Retry" onPress={noop} secondaryButton={{ text: 'Log out' }} />,
    ['Retry', 'Log out'],
  ],
  'a picture': [<TRErrorContent key={0} buttonText="" />, []],
  'a picture, without a button': [<TRErrorContent key={0} buttonText="Start" hasButton={false} />, []],
  'a picture, with a button': [<TRErrorContent key={0} buttonText="Start" />, ['Start']],
};

test.each(Object.entries(BLOCKS))('buttons: %s', async (_name, [block, labels]) => {
  const root = await draw(block);
  expect(root.findAllByType(TRButton).map(({ props }) => props.text)).toEqual(labels);
});

test.each([
  [{}, { width: 336, height: 160 }],
  [
    { imageWidth: 100, imageHeight: 50 },
    { width: 100, height: 50 },
  ],
])('on a phone 400 wide the picture of %j measures %j', async (props, size) => {
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  const root = await draw(<TRErrorContent {...props} />);
  expect(root.findByType(ErrorContentIllustration).props).toMatchObject(size);
});
