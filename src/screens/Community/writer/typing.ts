import { SOCKET_EVENTS } from '@/modules/community/constants';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';

/** Milliseconds between two signals of somebody who types on. */
const PAUSE = 2500;

/** Tells the others in the talk that the user types: at once, and again after each pause in which there was more. */
export function createTypingSignal(talkId: number): () => void {
  let isPausing = false;
  let isOwed = false;

  function send(): void {
    TalkChannelService.triggerEventOnTalkChannel(talkId, SOCKET_EVENTS.TYPING, {});
    isPausing = true;
    isOwed = false;
    setTimeout(() => {
      isPausing = false;
      if (isOwed) send();
    }, PAUSE);
  }

  return () => {
    if (isPausing) isOwed = true;
    else send();
  };
}
