import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import type { WrittenPlace } from '@/modules/community/writing';
import type { MessageActionsHandle } from '../MessageActions/MessageActions';
import type { WriterHandle } from '../writer/TRCommunityMessageWriter';
import { usePendingMessage } from './usePendingMessage';

/** What pages have in common on which people write: a list of messages, a menu for each of them, and the field below. */
export function useDiscussion(place: WrittenPlace) {
  const list = useRef<ListHandle>(null);
  const actions = useRef<MessageActionsHandle>(null);
  const writer = useRef<WriterHandle>(null);
  const pending = usePendingMessage(place);

  const showNewest = () => void list.current?.scrollToEnd({ animated: false });
  const showPending = useEffectEvent(showNewest);
  // The pending message is the last row as soon as "Send" is pressed.
  const isPending = pending !== undefined;
  useEffect(() => {
    if (isPending) showPending();
  }, [isPending]);

  const openActions = (messageId: number) => actions.current?.open(messageId);
  return { list, actions, writer, pending, showNewest, openActions };
}

/** Lets somebody write as soon as the messages have come, where none has to be read before. */
export function useFirstWord(writer: RefObject<WriterHandle | null>, haveCome: boolean, isWanted: boolean): void {
  const begin = useEffectEvent(() => {
    if (isWanted) writer.current?.focus();
  });
  useEffect(() => {
    if (haveCome) begin();
  }, [haveCome]);
}
