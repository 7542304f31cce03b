/** @jest-environment jsdom */
import { act, createRef } from 'react';
import { keyboard } from '@/platform/keyboard/system';
import { renderInApp } from '@/store/renderInApp';
import { type CommentWriterHandle, TRCommentWriter } from './TRCommentWriter';

test('the writer leaves with the keyboard, which a phone closes without taking the focus away', async () => {
  const watch = jest.spyOn(keyboard, 'watch');
  const writer = createRef<CommentWriterHandle>();
  const { getByTestId } = await renderInApp(
    <TRCommentWriter
      ref={writer}
      draftName="comment 1082"
      canSubmit
      isLoading={false}
      onSubmitCallback={() => undefined}
    />,
  );
  const isShown = () => getComputedStyle(getByTestId('comment-writer')).opacity !== '0';
  const [report] = watch.mock.lastCall ?? [];

  act(() => writer.current?.show());
  act(() => report?.(300));
  expect(isShown()).toBe(true);
  act(() => report?.(undefined));
  expect(isShown()).toBe(false);
});
