import type { FastifyRequest } from 'fastify';
import type { MessagesAnswer, SingleMessageAnswer } from '@/modules/community/answers';
import type { MiddlewareSubject } from '../apis';
import { textFields, toIds } from '../bodies';
import { clockIn } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { type Platform, refusal } from '../platform';
import { roleOf } from '../roles';
import type { Message, Talk } from '../scenarios/types';
import type { Caller } from '../sessions';
import { findOwnFile, keepLastingFile, pathOf } from '../storedFiles';
import {
  alertOthers,
  answersTo,
  displayNameOf,
  pictureFor,
  postMessage,
  rightsOn,
  tellTalk,
  toMessageAnswer,
  toSingle,
} from '../talkMessages';
import { pushNewMessage, pushPinnedMessage } from '../talkPushes';
import { findMessage, findTalk, manages, markRead, mayWrite } from '../talks';

/** Thumb, laughter, applause. */
const REACTIONS = [
  { id: 1, code_char: 0x1f44d },
  { id: 2, code_char: 0x1f602 },
  { id: 3, code_char: 0x1f44f },
];

const PICTURE = /\.(?:gif|heic|jpe?g|png|webp)$/i;

interface PageQuery {
  talkId: string;
  limit: string;
  threadId?: string;
  isPinnedView?: string;
  currentOldestMessageId?: string;
}

const ID = { type: 'string', pattern: '^\\d+$' };

const PAGE = {
  type: 'object',
  required: ['talkId', 'limit'],
  additionalProperties: false,
  properties: {
    talkId: ID,
    limit: ID,
    getTrainingMessage: { type: 'string' },
    threadView: { type: 'string' },
    withPinCount: { type: 'string' },
    isPinnedView: { type: 'string' },
    threadId: ID,
    currentOldestMessageId: ID,
  },
};

/** The messages of the talk itself, the answers to one of them, or those that are pinned. */
function select({ messages }: Talk, { threadId, isPinnedView }: PageQuery): Message[] {
  if (threadId) return messages.filter(({ answeredId }) => answeredId === Number(threadId));
  return messages.filter(({ answeredId, isPinned }) => !answeredId && (!isPinnedView || isPinned));
}

interface PostedMessage {
  'fileIds[]'?: string | string[];
  talkId: string;
  messageContent: string;
  answeredMessageId?: string;
  socket_id?: string;
}

interface EditedMessage {
  'fileIds[]'?: string | string[];
  messageId: string;
  messageContent: string;
  socketId?: string;
}

function toFiles(platform: Platform, caller: Caller, ids: number[]): Message['files'] {
  return ids.map((id) => {
    const file = findOwnFile(platform, caller, (candidate) => candidate.id === id);
    if (!file) throw refusal(404, 'No such file');
    return { id, type: PICTURE.test(file.name) ? 'image' : 'video', path: pathOf(file) };
  });
}

/** What people say in a talk, and what others make of it. */
export const talkMessages: MiddlewareSubject = (scope, { callerOf }, platform) => {
  const findByIds = (request: FastifyRequest, id: string) => {
    const caller = callerOf(request);
    return { caller, ...findMessage(caller, Number(id)) };
  };

  scope.get<{ Querystring: PageQuery }>(
    '/communities/getTalkMessages',
    { schema: { querystring: PAGE } },
    async (request): Promise<MessagesAnswer> => {
      const caller = callerOf(request);
      const { company, user } = caller;
      const { talkId, limit, currentOldestMessageId, threadId, isPinnedView } = request.query;
      const talk = findTalk(caller, Number(talkId));
      const end = Number(currentOldestMessageId ?? Number.POSITIVE_INFINITY);
      const page = select(talk, request.query)
        .filter(({ id }) => id < end)
        .slice(-Number(limit));
      if (!currentOldestMessageId && !threadId && !isPinnedView) markRead(user, talk);
      return {
        talkMessages: page.map((message) => toMessageAnswer(caller, talk, message, frontUrlOf(company, request))),
        canPostMessageOnSelectedTalk: mayWrite(user, talk),
        canDeleteSelectedTalk: manages(user, talk),
        canReactMessageOnSelectedTalk: true,
        numTalkPinnedMessages: talk.messages.filter(({ isPinned }) => isPinned).length,
        allReactions: REACTIONS,
      };
    },
  );

  scope.get<{ Querystring: { messageId: string } }>(
    '/communities/getMessage',
    { schema: { querystring: textFields('messageId') } },
    async (request): Promise<SingleMessageAnswer> => {
      const { caller, talk, message } = findByIds(request, request.query.messageId);
      const board = caller.company.boards.find(({ id }) => id === talk.boardId);
      return {
        ...toSingle(caller, message, frontUrlOf(caller.company, request)),
        idforumentity: board?.entityId ?? 0,
        idforumcategory: talk.boardId,
        idforumtopic: talk.id,
      };
    },
  );

  scope.post<{ Body: PostedMessage }>(
    '/communities/postMessage',
    { schema: { body: { type: 'object', required: ['talkId', 'messageContent'] } } },
    async (request) => {
      const caller = callerOf(request);
      const { talkId, messageContent, answeredMessageId, socket_id } = request.body;
      const talk = findTalk(caller, Number(talkId));
      if (!mayWrite(caller.user, talk)) throw refusal(409, 'The user may not write here');
      const files = toFiles(platform, caller, toIds(request.body['fileIds[]']));
      if (!messageContent && !files?.length) throw refusal(409, 'The message is empty');
      const answeredId = answeredMessageId ? findMessage(caller, Number(answeredMessageId)).message.id : undefined;
      const message = postMessage(
        request,
        platform,
        caller,
        talk,
        { content: messageContent, files, answeredId },
        socket_id,
      );
      return { insertedMessage: toMessageAnswer(caller, talk, message, frontUrlOf(caller.company, request)) };
    },
  );

  // By then all have heard of it who have the app open.
  scope.put<{ Params: { id: string } }>('/communities/notifyUsersMessageWasAdded/:id', async (request) => {
    const { caller, talk, message } = findByIds(request, request.params.id);
    if (message.userId === caller.user.id) pushNewMessage(platform, caller, talk, message);
    return {};
  });

  scope.post<{ Body: EditedMessage }>(
    '/communities/editMessage',
    { schema: { body: { type: 'object', required: ['messageId', 'messageContent'] } } },
    async (request) => {
      const { messageId, messageContent, socketId } = request.body;
      const { caller, talk, message } = findByIds(request, messageId);
      const kept = toIds(request.body['fileIds[]']);
      const files = message.files?.filter(({ id }) => kept.includes(id)) ?? [];
      const mayEdit = rightsOn(caller.user, talk, message.userId).canEditMessage && !message.courseId;
      if (!mayEdit || message.isRemoved) throw refusal(409, 'The user may not edit this message');
      if (!messageContent && files.length === 0) throw refusal(409, 'The message is empty');
      Object.assign(message, { content: messageContent, files, edited: clockIn('UTC') });
      tellTalk(platform, talk, 'edit', { id: message.id, content: messageContent }, socketId);
      return {};
    },
  );

  const remove = async (request: FastifyRequest<{ Params: { id: string; socket?: string } }>) => {
    const { caller, talk, message } = findByIds(request, request.params.id);
    if (message.isRemoved) throw refusal(404, 'No such message');
    if (!rightsOn(caller.user, talk, message.userId).canDeleteMessage) {
      throw refusal(409, 'The user may not delete this message');
    }
    alertOthers(platform, caller, talk, message, 'delete');
    if (answersTo(talk, message.id).length > 0) {
      Object.assign(message, { isRemoved: true, isPinned: false, content: '', files: [], reactions: {} });
    } else {
      talk.messages.splice(talk.messages.indexOf(message), 1);
    }
    tellTalk(platform, talk, 'delete', { id: message.id }, request.params.socket);
    return {};
  };
  scope.delete('/communities/deleteMessage/:id', remove);
  scope.delete('/communities/deleteMessage/:id/:socket', remove);

  scope.post<{ Body: { message: string; reaction: string; socket_id?: string } }>(
    '/communities/reactMessage',
    { schema: { body: textFields('message', 'reaction') } },
    async (request) => {
      const { caller, talk, message } = findByIds(request, request.body.message);
      const { company, user } = caller;
      const reactionId = Number(request.body.reaction);
      const isKnown = REACTIONS.some(({ id }) => id === reactionId);
      if (!isKnown || message.isRemoved) throw refusal(404, 'There is nothing to react to in this way');

      const former = message.reactions?.[reactionId] ?? [];
      const reacted = !former.includes(user.id);
      const users = reacted ? [...former, user.id] : former.filter((id) => id !== user.id);
      message.reactions = { ...message.reactions, [reactionId]: users };
      const told = {
        id: message.id,
        reactId: reactionId,
        userId: user.id,
        userRole: roleOf(user)?.idrole,
        userAvatar: pictureFor(user, frontUrlOf(company, request)),
        userName: displayNameOf(user),
        reactionStatus: reacted,
      };
      tellTalk(platform, talk, 'react', told, request.body.socket_id);
      return { reacted };
    },
  );

  scope.post<{ Body: { message: string; action: string } }>(
    '/communities/pinMessage',
    { schema: { body: textFields('message', 'action') } },
    async (request) => {
      const { caller, talk, message } = findByIds(request, request.body.message);
      const mayPin = manages(caller.user, talk) || talk.kind === 'direct';
      if (!mayPin || message.isRemoved) throw refusal(409, 'The user may not pin this message');
      message.isPinned = request.body.action === 'pin';
      return { message: message.id };
    },
  );

  scope.post<{ Body: { message: string } }>(
    '/communities/pinMessageNofitication',
    { schema: { body: textFields('message') } },
    async (request) => {
      const { caller, talk, message } = findByIds(request, request.body.message);
      if (message.isPinned) pushPinnedMessage(platform, caller, talk, message);
      return { message: message.id };
    },
  );

  scope.post<{ Body: { talkId: string; messageId: string } }>(
    '/communities/setLastReadMessage',
    { schema: { body: textFields('talkId', 'messageId') } },
    async (request) => {
      const caller = callerOf(request);
      const { talkId, messageId } = request.body;
      markRead(caller.user, findTalk(caller, Number(talkId)), Number(messageId));
      return {};
    },
  );

  scope.get<{ Querystring: { talkId: string; creatorId: string; setLastReadMessage?: string } }>(
    '/communities/getUserPermissionsOnMessage',
    { schema: { querystring: textFields('talkId', 'creatorId') } },
    async (request) => {
      const caller = callerOf(request);
      const { talkId, creatorId, setLastReadMessage } = request.query;
      const talk = findTalk(caller, Number(talkId));
      if (setLastReadMessage) markRead(caller.user, talk);
      return rightsOn(caller.user, talk, Number(creatorId));
    },
  );

  scope.post<{ Body: { file?: { filename: string; content: Buffer } } }>(
    '/mobiles/uploadS3File',
    { schema: { body: { type: 'object', required: ['file', 'bucket', 'path'] } } },
    async (request) => {
      const caller = callerOf(request);
      const { file } = request.body;
      if (!file?.filename) throw refusal(409, 'There is no file');
      const kept = keepLastingFile(platform.state, caller, { name: file.filename, content: file.content });
      return { fileId: kept.id, url: frontUrlOf(caller.company, request) + pathOf(kept) };
    },
  );
};
