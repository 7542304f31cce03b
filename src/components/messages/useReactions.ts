import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { allReactionsSelector, usersReactionsGenerator } from '@/modules/community/messageSelectors';
import type { ReactingUser } from '@/modules/community/types';

/** How some people have reacted to a message. */
interface ShownReaction {
  reactionId: number;
  /** Empty for one that the company no longer offers. */
  emoji: string;
  count: string;
  /** The user is among them. */
  isOwn: boolean;
  /** The user comes first. */
  users: ReactingUser[];
}

const MAX_COUNT = 99;

const writeCount = (count: number): string => (count > MAX_COUNT ? `+${MAX_COUNT}` : String(count));

/** In the order of their first use. */
export function useReactions(messageId: number | undefined): ShownReaction[] {
  const offered = useSelector(allReactionsSelector);
  const reactions = useSelector(useMemo(() => usersReactionsGenerator(messageId), [messageId]));
  return (reactions ?? []).map(({ community_reaction_id, nbReactions, reacted, reactionsUsers = [] }) => {
    const reactionId = Number(community_reaction_id);
    return {
      reactionId,
      emoji: offered.find(({ id }) => id === reactionId)?.emoji ?? '',
      count: writeCount(Number(nbReactions)),
      isOwn: Boolean(reacted),
      users: reactionsUsers,
    };
  });
}
