import { act } from 'react';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import type { PictureViewProps } from '@/platform/pictures/types';
import { TRStepIcon } from './TRStepIcon';

const mockDraw = jest.fn((_: PictureViewProps) => 'picture');
jest.mock('@/platform/pictures/PictureView', () => ({ PictureView: (props: PictureViewProps) => mockDraw(props) }));

const iconOf = (imageUrl?: string) => <TRStepIcon iconName="fas fa-outlet" imageUrl={imageUrl} />;

test('the icon stands in for a picture that cannot be loaded, until there is another one', async () => {
  let tree: ReactTestRenderer | undefined;
  const shows = () => (JSON.stringify(tree?.toJSON()).includes('"picture"') ? 'picture' : 'icon');
  await act(async () => {
    tree = create(iconOf('https://acme.example/a.png'));
  });
  expect(shows()).toBe('picture');

  await act(async () => mockDraw.mock.lastCall?.[0].onError?.({ error: 'gone' }));
  expect(shows()).toBe('icon');
  await act(async () => tree?.update(iconOf('https://acme.example/b.png')));
  expect(shows()).toBe('picture');
  await act(async () => tree?.update(iconOf()));
  expect(shows()).toBe('icon');
});
