/** @jest-environment jsdom */
import { act, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { formatMessages } from '@/modules/community/formatters/messages';
import { messagesGenerator } from '@/modules/community/messageSelectors';
import {
  storeInsertedMessage,
  storeMessages,
  storeNewUnreadMessageCurrentTalk,
} from '@/modules/community/storeActions';
import type { RootState } from '@/store/current';
import { renderInApp } from '@/store/renderInApp';
import { doNothing } from '@/utils/doNothing';
import { TalkMessages } from './TalkMessages';

const TALK = 3;
const OLD = { id: 7, iduser: 8, username: 'newcomer', displayname: 'Noah', createdate: '2026-03-02', content: 'Old' };

const toPage = (...talkMessages: object[]) =>
  formatMessages({ talkMessages, canPostMessageOnSelectedTalk: true } as Parameters<typeof formatMessages>[0]);

function Talk() {
  const [messagesSelector] = useState(messagesGenerator);
  const messages = useSelector((state: RootState) => messagesSelector(state, { talkId: TALK }));
  return (
    <TalkMessages
      {...{ talkId: TALK, boardId: 1, entityId: 1 }}
      list={{ current: null }}
      messages={messages.toReversed()}
      onOpenActions={doNothing}
    />
  );
}

test('a screen reader hears each message that arrives, and none that a page brings', async () => {
  const { store, getByRole } = await renderInApp(<Talk />);
  const { dispatch } = store;
  const receive = (...messages: object[]) =>
    act(() => {
      for (const [id, message] of Object.entries(toPage(...messages).items)) {
        dispatch(storeInsertedMessage(TALK, Number(id), message));
        dispatch(storeNewUnreadMessageCurrentTalk(TALK));
      }
    });
  act(() => void dispatch(storeMessages(TALK, toPage(OLD, { ...OLD, id: 9, content: 'Newer' }))));
  const hear = () => getByRole('status').textContent?.replace(/ +/g, ' ');
  expect(hear()).toBe('');

  receive(
    { ...OLD, id: 10, content: '<p>Who?</p><p>Me</p>' },
    { ...OLD, id: 11, content: '', files: [{ id: 1, type: 'image' }] },
  );
  await waitFor(() => expect(hear()).toBe('Noah: Who? Me\nNoah: Image'));
  receive({ ...OLD, id: 12, content: 'Last' });
  await waitFor(() => expect(hear()).toBe('Noah: Last'));
});
