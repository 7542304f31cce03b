/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { takeEvery } from 'redux-saga/effects';
import { reactToMessage } from '@/modules/community/actions';
import { formatMessage } from '@/modules/community/formatters/messages';
import { storeMessages } from '@/modules/community/storeActions';
import type { CommunityMessage, MessageReaction } from '@/modules/community/types';
import { storeProfile, storeProfileImage } from '@/modules/profile/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { loadOutlines } from '@/theme/icons/names';
import { TRCommunityMessage } from './TRCommunityMessage/TRCommunityMessage';

const mockFrame = jest.fn(() => null);
jest.mock('@/components/media/TRWebView/TRWebView', () => ({ TRWebView: () => mockFrame() }));

beforeAll(loadOutlines);

const picture = (id: number) => {
  const url = `https://acme.example/${id}.png`;
  return { id, type: 'image' as const, smallSizeUrl: url, mediumSizeUrl: url, largeSizeUrl: url, fullSizeUrl: url };
};
const PICTURES = [1, 2, 3, 4, 5].map(picture);
const COURSE = { id: 2, title: 'Fire safety', type: 'E-learning course', imageUrl: '' };

type Card = ComponentProps<typeof TRCommunityMessage>;

const CARD: Card = {
  messageId: 7,
  talkId: 3,
  displayName: 'Ana Öz',
  firstName: 'Ana',
  lastName: 'Öz',
  picture: '',
  date: '02/03/2026, 09h40',
  message: 'Hello',
};

test.each<[string, Partial<Card>, string[], string[]]>([
  ['plain', {}, ['02/03/2026, 09h40', 'Hello'], ['Pinned', 'This message was deleted']],
  ['edited and pinned', { isEdited: true, isPinned: true }, ['02/03/2026, 09h40  •  Edited', 'Pinned', 'Hello'], []],
  ['deleted', { disabled: true, files: PICTURES }, ['This message was deleted'], ['Hello', '+3']],
  ['a course', { trainingData: COURSE, files: PICTURES }, ['Hello', 'Fire safety', 'E-learning course'], ['+3']],
])('a card that is %s shows what belongs to it', async (_kind, changes, shown, missing) => {
  const card = await renderInApp(<TRCommunityMessage {...CARD} {...changes} />);
  const options = { normalizer: (text: string) => text };
  for (const text of shown) card.getByText(text, options);
  for (const text of missing) expect(card.queryByText(text, options)).toBeNull();
});

test.each([
  ['a message', undefined],
  ['a shared course', COURSE],
])('%s brings no page of another site', async (_kind, trainingData) => {
  const message = '<p>Hello</p><iframe src="https://sign-in.example"></iframe>';
  const card = await renderInApp(<TRCommunityMessage {...CARD} message={message} trainingData={trainingData} />);
  await card.findByText('Hello');
  expect(mockFrame).not.toHaveBeenCalled();
});

test('three of five pictures have a tile, and the last leads to the others', async () => {
  const onPressToThread = jest.fn();
  const card = <TRCommunityMessage {...CARD} files={PICTURES} onPressToThread={onPressToThread} />;
  const { getAllByTestId, getByText } = await renderInApp(card);
  fireEvent.click(getByText('+3'));
  expect(onPressToThread).toHaveBeenCalledTimes(1);
  expect(getAllByTestId('message-picture')).toHaveLength(3);
});

test.each([
  ['the user', 7, 'new.png'],
  ['somebody else', 8, 'old.png'],
])('a message of %s has the picture %s', async (_author, userId, expected) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeProfile({ id: 7, img: 'https://acme.example/old.png' }));
  store.dispatch(storeProfileImage('https://acme.example/new.png'));
  const card = <TRCommunityMessage {...CARD} userId={userId} picture="https://acme.example/old.png" />;
  const { container } = await renderInApp(card, store);
  expect(container.querySelector('img')?.src).toContain(expected);
});

const REACTIONS: MessageReaction[] = [
  { community_reaction_id: 1, nbReactions: 0, reacted: false },
  { community_reaction_id: 2, nbReactions: 99, reacted: false },
  { community_reaction_id: 9, nbReactions: 100, reacted: true },
];

test.each([true, false])('reactions show, and a press counts where one may react: %p', async (canReact) => {
  const heard = jest.fn();
  const { store } = await startEmptyStore([takeEvery(reactToMessage, ({ payload }) => heard(payload))]);
  const message: CommunityMessage = {
    ...formatMessage({ id: 7, iduser: 3, username: 'ana', displayname: 'Ana', content: 'Hello' }),
    usersReactions: {
      list: REACTIONS.map((reaction) => reaction.community_reaction_id),
      items: Object.fromEntries(REACTIONS.map((reaction) => [reaction.community_reaction_id, reaction])),
    },
  };
  store.dispatch(
    storeMessages(3, {
      list: [7],
      items: { 7: message },
      allReactions: [{ id: 2, emoji: '👍' }],
      canReactMessageOnSelectedTalk: canReact,
      canPostMessage: true,
      canDeleteTalk: false,
      numTalkPinnedMessages: 0,
    }),
  );

  const { getAllByTestId } = await renderInApp(<TRCommunityMessage {...CARD} />, store);
  const chips = getAllByTestId('message-reaction');
  expect(chips.map(({ textContent }) => textContent)).toEqual(['👍99', '+99']);
  chips.slice(0, 1).forEach((chip) => void fireEvent.click(chip));
  expect(heard.mock.calls).toEqual(canReact ? [[{ messageId: 7, reactionId: 2, talkId: 3 }]] : []);
});
