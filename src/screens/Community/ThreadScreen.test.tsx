/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { formatMessages } from '@/modules/community/formatters/messages';
import {
  deleteMessageMyHaveParent,
  deleteThreadMessage,
  storeMessages,
  storeThreads,
} from '@/modules/community/storeActions';
import { storeDraft } from '@/modules/drafts/actions';
import { renderInApp } from '@/store/renderInApp';
import { ThreadScreen } from './ThreadScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

// Their panel needs a true page.
jest.mock('@/components/overlays/TRBottomSheetContainer/useSheetPanel', () => ({
  usePreparedSheetPanel: () => undefined,
  useSheetPanel: () => undefined,
}));

const TALK = 3;
const HEAD = { id: 7, iduser: 8, username: 'newcomer', displayname: 'Noah', createdate: '2026-03-02', content: 'Who?' };
const ANSWER = { ...HEAD, id: 9, content: 'Me', answeredMessageId: HEAD.id };

const toPage = (...talkMessages: object[]) =>
  formatMessages({ talkMessages, canPostMessageOnSelectedTalk: true } as Parameters<typeof formatMessages>[0]);

async function openThread(...answers: object[]) {
  const params = { messageId: HEAD.id, talkId: TALK, boardId: 1, entityId: 1 };
  const thread = await renderInApp(<ThreadScreen route={{ params }} />);
  const tell = (action: Parameters<typeof thread.store.dispatch>[0]) => act(() => void thread.store.dispatch(action));
  return { ...thread, tell, loadAnswers: () => tell(storeThreads(HEAD.id, TALK, toPage(...answers))) };
}

test.each([
  ['stays for its answers', [ANSWER], deleteThreadMessage(TALK, HEAD.id)],
  ['is held no longer', [], deleteMessageMyHaveParent(TALK, HEAD.id, undefined)],
])('nobody answers a message that was deleted meanwhile, and %s', async (_case, answers, deletion) => {
  const { tell, loadAnswers, getByText, queryByText, queryByRole } = await openThread(...answers);
  tell(storeMessages(TALK, toPage(HEAD)));
  loadAnswers();
  getByText('Who?');
  expect(queryByRole('textbox')).not.toBeNull();

  tell(storeDraft(`text to thread ${HEAD.id}`, 'Half an answer'));
  tell(deletion);
  getByText('This message was deleted');
  expect(queryByText('Who?')).toBeNull();
  expect(queryByRole('textbox')).toBeNull();
  // What was written can still be copied.
  getByText('Half an answer');
});

test('nor one that was deleted before its answers led there', async () => {
  const { loadAnswers, getByText, queryByRole } = await openThread({
    ...ANSWER,
    answeredMessage: { ...HEAD, disabled: true },
  });
  loadAnswers();
  getByText('This message was deleted');
  getByText('Me');
  expect(queryByRole('textbox')).toBeNull();
});
