import { readEntry } from '@/utils/parts';
import { updateReactions } from '../storeActions';
import type { MessageReaction, ReactingUser } from '../types';
import type { Builder } from './records';

type Change = ReturnType<typeof updateReactions>['payload'];

const toUser = ({ userId, userAvatar, userRole, userName }: Change): ReactingUser => ({
  id: userId,
  avatar: userAvatar,
  idrole: userRole,
  displayName: userName,
});

/** The user's own reaction turns. Somebody else's comes or goes, and may be told twice. */
function change(former: MessageReaction | undefined, payload: Change): MessageReaction {
  const { reactionId, userId, reactionStatus } = payload;
  const isOwn = reactionStatus === undefined;
  const hadReacted = Boolean(former?.reacted);
  const isAdded = reactionStatus ?? !hadReacted;
  const users = former?.reactionsUsers ?? [];
  const others = users.filter(({ id }) => Number(id) !== Number(userId));
  const isCounted = isOwn ? hadReacted : others.length < users.length;
  const step = isAdded === isCounted ? 0 : isAdded ? 1 : -1;
  return {
    ...former,
    community_reaction_id: reactionId,
    reacted: isOwn ? isAdded : hadReacted,
    nbReactions: Math.max(0, (former?.nbReactions ?? 0) + step),
    reactionsUsers:
      isAdded && others.length < users.length ? users : [...others, ...(isAdded ? [toUser(payload)] : [])],
  };
}

export const answerReactions = (builder: Builder) =>
  builder.addCase(updateReactions, ({ messages }, { payload }) => {
    const message = readEntry(messages.items, payload.messageId);
    if (!message) return;
    const { items, list } = message.usersReactions ?? { items: {}, list: [] };
    message.usersReactions = {
      items: { ...items, [payload.reactionId]: change(items[payload.reactionId], payload) },
      list: list.includes(payload.reactionId) ? list : [...list, payload.reactionId],
    };
  });
