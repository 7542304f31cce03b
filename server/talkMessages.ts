import type { FastifyRequest } from 'fastify';
import type { MessageAnswer } from '@/modules/community/answers';
import { dateFor } from './dates';
import { frontUrlOf } from './frontUrl';
import type { Platform } from './platform';
import { roleOf } from './roles';
import type { Company, Message, Talk, User } from './scenarios/types';
import type { Caller } from './sessions';
import { addMessage, lastReadBy, manages, mayWrite, membersOf } from './talks';

export const displayNameOf = ({ profile }: User): string => `${profile.firstname} ${profile.lastname}`;

export const pictureFor = ({ profile }: User, frontUrl: string): string | null =>
  profile.picture && frontUrl + profile.picture;

export const answersTo = ({ messages }: Talk, id: number): Message[] =>
  messages.filter(({ answeredId }) => answeredId === id);

export function rightsOn(user: User, talk: Talk, authorId: number) {
  const isOwn = authorId === user.id;
  return {
    canDeleteMessage: isOwn || manages(user, talk),
    canEditMessage: isOwn,
    canAnswerMessage: mayWrite(user, talk),
  };
}

function toFile({ id, type, path }: NonNullable<Message['files']>[number], frontUrl: string) {
  const url = frontUrl + path;
  if (type !== 'image') return { id, type, url };
  return { id, type, small_size_url: url, medium_size_url: url, large_size_url: url, full_size_url: url };
}

function toReactions({ users }: Company, viewer: User, { reactions = {} }: Message, frontUrl: string) {
  return Object.entries(reactions).map(([reactionId, ids]) => ({
    community_reaction_id: Number(reactionId),
    nbReactions: ids.length,
    reacted: ids.includes(viewer.id),
    reactionsUsers: users
      .filter(({ id }) => ids.includes(id))
      .map((user) => ({
        id: user.id,
        avatar: pictureFor(user, frontUrl),
        idrole: roleOf(user)?.idrole,
        displayName: displayNameOf(user),
      })),
  }));
}

function toCourse({ courses }: Company, courseId: number | undefined, frontUrl: string) {
  const course = courses.find(({ id }) => id === courseId);
  if (!course) return null;
  const image = course.image && frontUrl + course.image;
  return {
    trainingId: course.id,
    trainingTitle: course.title,
    trainingImgUrlTablet: image,
    trainingImgUrlMobile: image,
    type: course.type,
  };
}

function toAuthor({ users }: Company, userId: number, frontUrl: string) {
  const author = users.find(({ id }) => id === userId);
  return {
    iduser: userId,
    username: author?.username ?? '',
    firstname: author?.profile.firstname ?? '',
    lastname: author?.profile.lastname ?? '',
    picture: author ? pictureFor(author, frontUrl) : null,
    displayname: author ? displayNameOf(author) : '',
  };
}

/** What everybody is told of a message, in the same way. */
export const toSingle = ({ company, user }: Caller, message: Message, frontUrl: string) => ({
  ...toAuthor(company, message.userId, frontUrl),
  createdate: dateFor(user, message.date),
  content: message.content,
  trainingData: toCourse(company, message.courseId, frontUrl),
  ispinned: Boolean(message.isPinned),
});

/** A message as one user may see it. */
export function toMessageAnswer(caller: Caller, talk: Talk, message: Message, frontUrl: string): MessageAnswer {
  const { company, user } = caller;
  const answered = talk.messages.find(({ id }) => id === message.answeredId);
  const answers = answersTo(talk, message.id).map(({ id }) => id);
  return {
    id: message.id,
    ...toSingle(caller, message, frontUrl),
    ...rightsOn(user, talk, message.userId),
    canPinMessage: manages(user, talk) || talk.kind === 'direct',
    answeredMessageId: message.answeredId ?? null,
    answeredMessage: answered ? toMessageAnswer(caller, talk, answered, frontUrl) : null,
    updatedate: message.edited ? dateFor(user, message.edited) : null,
    files: message.files?.map((file) => toFile(file, frontUrl)) ?? [],
    usersReactions: toReactions(company, user, message, frontUrl),
    // The app keeps a deleted message that has a list, even an empty one.
    ...(answers.length > 0 && { threadMessages: answers }),
    disabled: Boolean(message.isRemoved),
  };
}

/** Everybody who has the talk open hears of it, but for the connection that has caused it. */
export function tellTalk(
  { channelLines }: Platform,
  talk: Talk,
  event: string,
  data: unknown,
  socketId?: string,
): void {
  for (const line of channelLines) {
    if (line.channel === `presence-talk-${talk.id}` && line.socketId !== socketId) {
      line.send(`community-talk-${event}-message`, data);
    }
  }
}

/** The others in the talk hear that there is one message more, or one less that they have not read. */
export function alertOthers(
  { companyLines }: Platform,
  { company, user }: Caller,
  talk: Talk,
  message: Message,
  change: 'post' | 'delete',
): void {
  if (message.answeredId) return;
  const isConcerned = (other: User) =>
    other.id !== user.id && other.id !== message.userId && (change === 'post' || lastReadBy(other, talk) < message.id);
  const ids = membersOf(company, talk)
    .filter(isConcerned)
    .map(({ id }) => id);
  const eventname = `community-${change}-message-alert`;
  for (const line of companyLines) {
    if (line.companyId === String(company.id) && ids.includes(line.userId)) {
      line.send(eventname, { message: { idtalk: talk.id, eventname } });
    }
  }
}

/** Adds a message, and tells all who should hear of it. */
export function postMessage(
  request: FastifyRequest,
  platform: Platform,
  caller: Caller,
  talk: Talk,
  fields: Pick<Message, 'content'> & Partial<Message>,
  socketId?: string,
): Message {
  const message = addMessage(caller.company, talk, { userId: caller.user.id, ...fields });
  const told = toMessageAnswer(caller, talk, message, frontUrlOf(caller.company, request));
  // The author's rights are no affair of the others.
  const rights = { canDeleteMessage: false, canEditMessage: false, canPinMessage: false };
  tellTalk(platform, talk, 'post', { ...told, ...rights }, socketId);
  alertOthers(platform, caller, talk, message, 'post');
  return message;
}
