import type { WithGaps } from '@/utils/withGaps';
import type { MessageReaction, Received, ReceivedId } from './types';

// What the platform answers.

type Text = string | null;

export interface UnreadMessagesAnswer {
  /** By talk. */
  talksUnreadMessagesCount?: Record<string, number | string | null> | null;
}

export interface TalkAnswer {
  id: ReceivedId;
  name?: Text;
  board?: Received;
  partnerName?: Text;
  isPrivateTalk?: Received;
  isMuted?: Received;
  /** These come with direct talks. */
  memberIdsImplodedExcludingMe?: string;
  picture?: Text;
  firstname?: Text;
  lastname?: Text;
  userId?: ReceivedId | null;
  createdate?: string;
  lastMessageDate?: Text;
}

export interface BoardAnswer {
  id: ReceivedId;
  name?: Text;
  internal?: Received;
  general?: Received;
  picture?: Text;
  isMuted?: Received;
  talks?: TalkAnswer[] | null;
}

export interface EntityAnswer {
  id: ReceivedId;
  name?: Text;
  isMuted?: Received;
  boards?: BoardAnswer[] | null;
}

export interface SideBarAnswer {
  communityEntities?: EntityAnswer[] | null;
}

export interface FileAnswer {
  id: ReceivedId;
  type: string;
  url?: string;
  small_size_url?: string;
  medium_size_url?: string;
  large_size_url?: string;
  full_size_url?: string;
}

export interface TrainingShareAnswer {
  trainingId: ReceivedId;
  trainingTitle?: Text;
  trainingImgUrlTablet?: Text;
  trainingImgUrlMobile?: Text;
  type?: Text;
}

interface AuthorAnswer {
  iduser: ReceivedId;
  username: string;
  firstname?: Text;
  lastname?: Text;
  picture?: Text;
  displayname: string;
}

export interface MessageAnswer extends AuthorAnswer {
  id: ReceivedId;
  createdate?: Text;
  /** In place of the other one in some answers. */
  createddate?: Text;
  content: string;
  canDeleteMessage?: Received;
  canAnswerMessage?: Received;
  canEditMessage?: Received;
  canPinMessage?: Received;
  trainingData?: TrainingShareAnswer | null;
  ispinned?: Received;
  answeredMessageId?: ReceivedId | null;
  answeredMessage?: MessageAnswer | null;
  updatedate?: Text;
  files?: FileAnswer[] | null;
  usersReactions?: WithGaps<MessageReaction, 'reactionsUsers'>[] | null;
  threadMessages?: ReceivedId[] | null;
  disabled?: Received;
}

export interface ReactionAnswer {
  id: number;
  code_char?: number;
}

export interface MessagesAnswer {
  talkMessages?: MessageAnswer[] | null;
  canPostMessageOnSelectedTalk?: Received;
  canDeleteSelectedTalk?: Received;
  canReactMessageOnSelectedTalk?: Received;
  numTalkPinnedMessages?: number;
  allReactions?: ReactionAnswer[] | Record<string, ReactionAnswer> | null;
}

export interface SingleMessageAnswer extends AuthorAnswer {
  idforumentity: ReceivedId;
  idforumcategory: ReceivedId;
  idforumtopic: ReceivedId;
  createdate: string;
  content: string;
  trainingData?: TrainingShareAnswer | null;
  ispinned?: Received;
}

export interface MemberAnswer {
  id?: ReceivedId | null;
  idrole: number;
  firstname?: Text;
  lastname?: Text;
  picture?: Text;
  displayName: string;
  isAdmin?: Received;
}

export interface MembersAnswer {
  membersList?: MemberAnswer[] | null;
}

export interface UserAnswer extends MemberAnswer {
  userId: ReceivedId;
}

export interface UsersAnswer {
  availableUsers?: UserAnswer[] | null;
  lastShownUser?: ReceivedId | null;
}

export interface PostedMessageAnswer {
  insertedMessage?: MessageAnswer | null;
}

/** What the user may do with a message. */
export interface PermissionsAnswer {
  canDeleteMessage?: Received;
  canEditMessage?: Received;
  canAnswerMessage?: Received;
}

export interface DirectUploadAnswer {
  fileId?: number;
  url?: string;
}
