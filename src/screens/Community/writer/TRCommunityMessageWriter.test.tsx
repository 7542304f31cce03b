/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { BackHandler } from 'react-native';
import { keyboard } from '@/platform/keyboard/system';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { doNothing } from '@/utils/doNothing';
import BrowserBackHandler from '@/web/BackHandler';
import { TRCommunityMessageWriter } from './TRCommunityMessageWriter';

beforeAll(loadOutlines);

test('Back leaves the field first, unless it is a button of the browser or has closed a keyboard by then', async () => {
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation(BrowserBackHandler.addEventListener);
  const watch = jest.spyOn(keyboard, 'watch').mockReturnValue(doNothing);
  const { getByTestId } = await renderInApp(
    <TRCommunityMessageWriter
      place={{ talkId: 12 }}
      canSend
      attachments={[]}
      onSent={doNothing}
      onPressPlusButton={doNothing}
      disabledPlusButton={false}
    />,
  );
  const field = getByTestId('community-writer-input');
  const isBackTaken = () => !fireEvent.keyDown(field, { key: 'Escape' });
  const showKeyboard = (space: number | undefined) => act(() => watch.mock.lastCall?.[0](space));

  act(() => field.focus());
  expect([isBackTaken(), isBackTaken()]).toEqual([true, false]);
  act(() => field.focus());
  const isButtonTaken = !fireEvent.keyDown(document, { key: 'Escape' });
  expect(isButtonTaken).toBe(false);
  act(() => field.focus());
  showKeyboard(300);
  showKeyboard(undefined);
  expect(isBackTaken()).toBe(false);
});
