/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { SOCKET_EVENTS } from '@/modules/community/constants';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';
import { renderInApp } from '@/store/renderInApp';
import { TRCommunityTypingIndicator } from './TRCommunityTypingIndicator';

const { TYPING, POST } = SOCKET_EVENTS;

test('the line goes with the message of its writer, and comes back only for the next one', async () => {
  const bind = jest.spyOn(TalkChannelService, 'bindEventOnTalkChannel').mockReturnValue();
  const { queryByTestId } = await renderInApp(<TRCommunityTypingIndicator talkId={3} />);
  jest.useFakeTimers();
  const hear = (name: string, userId: number) => {
    const [, , tell] = bind.mock.calls.find(([, event]) => event === name) ?? [];
    act(() => tell?.({ iduser: userId }, { user_id: String(userId) }));
  };
  const wait = (time: number) => act(() => void jest.advanceTimersByTime(time));
  const read = () => queryByTestId('community-typing')?.textContent;

  hear(TYPING, 8);
  hear(POST, 9);
  expect(read()).toBe('User is typing...');
  hear(POST, 8);
  expect(read()).toBeUndefined();
  // The writer's app tells late of what was typed before the message.
  wait(2400);
  hear(TYPING, 8);
  expect(read()).toBeUndefined();
  wait(200);
  hear(TYPING, 8);
  expect(read()).toBe('User is typing...');
  wait(3000);
  expect(read()).toBeUndefined();
});
