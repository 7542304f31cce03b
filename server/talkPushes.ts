import type { Platform } from './platform';
import { pushTo } from './push';
import type { Message, Talk, User } from './scenarios/types';
import type { Caller } from './sessions';
import { displayNameOf } from './talkMessages';
import { isMuted, membersOf } from './talks';

const ENTITIES: Record<string, string> = { nbsp: ' ', lt: '<', gt: '>', quot: '"', '#39': "'", amp: '&' };

/** Push services take four kilobytes, and a notification shows a few lines. */
const LONGEST_TEXT = 200;

const toPlainText = (html: string): string =>
  [
    ...html
      .replace(/<[^>]*>/g, ' ')
      .replace(/&([\w#]+);/g, (written, name) => ENTITIES[name] ?? written)
      .replace(/\s+/g, ' ')
      .trim(),
  ]
    .slice(0, LONGEST_TEXT)
    .join('');

/** What a press on the notification opens. */
function toPlace({ company }: Caller, talk: Talk, { answeredId }: Message, reader: User): Record<string, string> {
  const talkId = String(talk.id);
  if (talk.kind === 'direct') return { notificationKey: 'communityDirectMessage', talkId };

  const entityId = company.boards.find(({ id }) => id === talk.boardId)?.entityId ?? 0;
  const place = { talkId, boardId: String(talk.boardId), entityId: String(entityId) };
  const answered = talk.messages.find(({ id }) => id === answeredId);
  return answered?.userId === reader.id
    ? { notificationKey: 'notifyMessageRepliedOnCommunity', ...place, answeredMessageId: String(answered.id) }
    : { notificationKey: 'notifyMessageReceivedOnCommunity', ...place };
}

/** Reaches the others in the talk, but for those who have muted it. Nobody waits for their push services. */
function pushToOthers(
  platform: Platform,
  { company, user }: Caller,
  talk: Talk,
  { content }: Message,
  toData: (reader: User) => Record<string, string>,
): void {
  for (const reader of membersOf(company, talk)) {
    if (reader === user || isMuted(reader, 'talk', talk.id)) continue;
    const message = { title: displayNameOf(user), body: toPlainText(content), data: toData(reader) };
    void pushTo(platform, { company, user: reader }, message);
  }
}

export const pushNewMessage = (platform: Platform, caller: Caller, talk: Talk, message: Message): void =>
  pushToOthers(platform, caller, talk, message, (reader) => toPlace(caller, talk, message, reader));

export function pushPinnedMessage(platform: Platform, caller: Caller, talk: Talk, message: Message): void {
  const board = caller.company.boards.find(({ id }) => id === talk.boardId);
  const place = talk.kind === 'board' ? 'Board' : 'Talk';
  const data = {
    notificationKey: `notifyPinnedMessageCommunity${place}`,
    notificationGroupKey: 'pinnedMessage',
    title: talk.name || board?.name || displayNameOf(caller.user),
    messageId: String(message.id),
  };
  pushToOthers(platform, caller, talk, message, () => data);
}
