/** @jest-environment jsdom */
import { act, render } from '@testing-library/react';
import { Activity } from 'react';
import { PictureView } from './PictureView';

test('a picture tells once that it loads, also when its page comes back into view', async () => {
  const onLoadStart = jest.fn();
  const draw = (mode: 'visible' | 'hidden', name = 'a') => (
    <Activity mode={mode}>
      <PictureView source={{ uri: `https://acme.example/${name}.png` }} onLoadStart={onLoadStart} />
    </Activity>
  );
  const page = await act(async () => render(draw('visible')));
  await act(async () => page.rerender(draw('hidden')));
  await act(async () => page.rerender(draw('visible')));
  expect(onLoadStart).toHaveBeenCalledTimes(1);
  await act(async () => page.rerender(draw('visible', 'b')));
  expect(onLoadStart).toHaveBeenCalledTimes(2);
});
