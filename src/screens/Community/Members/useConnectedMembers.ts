import { useEffect, useState } from 'react';
import { SOCKET_EVENTS } from '@/modules/community/constants';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';

const { SUBSCRIBED, MEMBER_ADDED, MEMBER_REMOVED } = SOCKET_EVENTS;

function readMembers(talkId: number): ReadonlySet<number> {
  const ids = new Set<number>();
  TalkChannelService.getMembersOnTalkChannel(talkId)?.each(({ id }) => ids.add(Number(id)));
  return ids;
}

/** Ids of those who have the talk open now. The talk itself keeps its channel open, and begins anew where it is lost. */
export function useConnectedMembers(talkId: number): ReadonlySet<number> {
  const [connected, setConnected] = useState(() => readMembers(talkId));

  useEffect(() => {
    // A handler stays on the channel as long as that is open.
    let isGone = false;
    const update = () => {
      if (!isGone) setConnected(readMembers(talkId));
    };
    update();
    for (const event of [SUBSCRIBED, MEMBER_ADDED, MEMBER_REMOVED]) {
      TalkChannelService.bindEventOnTalkChannel(talkId, event, update);
    }
    return () => {
      isGone = true;
    };
  }, [talkId]);

  return connected;
}
