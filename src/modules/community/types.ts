import type { Parts } from '@/utils/parts';

/** As the platform sends it, a number or its text: compare it as a number. */
export type ReceivedId = number | string;

/** A right or mark as the platform sends it: whatever is true in a test says yes. */
export type Received = boolean | number | string | null | undefined;

/** A section of the side bar. */
export interface CommunityEntity {
  entityTitle: string;
  boards: number[];
  isMuted?: Received;
}

export interface CommunityBoard {
  boardTitle: string;
  isInternal: boolean;
  isGeneral: boolean;
  talks: number[];
  picture: string;
  /** Itself, or its entity. */
  isMuted: boolean;
  entityId: number;
}

/** What somebody may do where the messages are. */
export interface TalkRights {
  canPostMessage?: Received;
  canDeleteTalk?: Received;
  canReactMessageOnSelectedTalk?: Received;
}

/** Messages stand in a talk, below one of its messages, or among those that are pinned there. */
export type PlaceKind = 'talk' | 'thread' | 'pinned';

/** Messages of one place, the oldest first. */
export interface MessageList extends TalkRights {
  messages: number[];
  /** In milliseconds; absent until a page has come. */
  lastFetchDate?: number;
}

/** What a talk between people has beside the rest. */
export interface DirectTalk {
  id: number;
  /** Ids of the others, joined by commas. */
  memberIdsImplodedExcludingMe: string;
  picture: string;
  firstName: string;
  lastName: string;
  userId: ReceivedId;
  createDate: string;
  lastMessageDate?: string;
}

/** A talk as the side bar has it. */
export interface ListedTalk extends Partial<DirectTalk> {
  talkTitle: string;
  /** The board's own talk, which is called as the board is. */
  isBoard: boolean;
  partnerName?: string;
  isPrivateTalk: boolean;
  /** Itself, its board, or its entity. */
  isMuted: boolean;
  boardId: number;
}

export interface MemberReference {
  userId: number;
}

/** What was not read when the talk opened, or has come while the reader was further up. */
export interface UnreadMark {
  count: number;
  /** The oldest of them. */
  messageId: number;
}

export interface CommunityTalk extends ListedTalk, Partial<MessageList> {
  numTalkPinnedMessages?: number;
  /** What has come while the talk was open, and was not seen yet. */
  currentUnreadMessages?: number;
  unreadMark?: UnreadMark;
  /** A page of it was stored. */
  isCached?: boolean;
  pinnedMessages?: MessageList;
  members?: { membersList: MemberReference[]; lastFetchDate: number };
  admins?: { adminsList: MemberReference[]; lastFetchDate: number };
}

/** A talk can be opened, and written in, before any side bar has named it. */
export type StoredTalk = Partial<CommunityTalk>;

interface PictureFile {
  id: ReceivedId;
  type: 'image';
  smallSizeUrl: string;
  mediumSizeUrl: string;
  largeSizeUrl: string;
  fullSizeUrl: string;
}

interface OtherFile {
  id: ReceivedId;
  type: string;
  url: string;
}

export type MessageFile = PictureFile | OtherFile;

/** A course that somebody has shared. */
export interface TrainingShare {
  title: string;
  imageUrl: string;
  type: string;
  id: ReceivedId;
}

export interface ReactingUser {
  id: ReceivedId;
  avatar?: string | null;
  idrole?: ReceivedId | null;
  displayName?: string | null;
}

export interface MessageReaction {
  community_reaction_id: number;
  nbReactions: number;
  /** The user is among them. */
  reacted: Received;
  reactionsUsers?: ReactingUser[];
}

export interface MessageReactions {
  /** By reaction. */
  items: Record<string, MessageReaction | undefined>;
  /** Ids of the reactions, in the order of their first use. */
  list: number[];
}

interface Author {
  iduser: ReceivedId;
  username: string;
  firstname: string;
  lastname: string;
  picture: string;
  displayname: string;
}

/** Stands for an answered message that is gone. */
export interface RemovedMessage {
  id: number;
  isRemoved: true;
}

export interface CommunityMessage extends Author {
  id: ReceivedId;
  date: string;
  /** HTML. */
  content: string;
  canDeleteMessage: boolean;
  canAnswerMessage: boolean;
  canEditMessage: boolean;
  canPinMessage: boolean;
  training: TrainingShare | null;
  isPinned: boolean;
  /** Absent in a message of the talk itself. */
  answeredMessageId?: number;
  answeredMessage: CommunityMessage | RemovedMessage | null;
  /** Of the last edit. */
  updatedate?: string;
  /** By id. */
  files: Record<string, MessageFile>;
  usersReactions: MessageReactions;
  /** Ids of the answers. */
  threadMessages?: number[];
  /** The message was deleted, and stays because of its answers. */
  disabled: boolean;
}

/** A message that was asked for alone, with the place that it stands in. */
export interface SingleMessage extends Author {
  entityId: number;
  boardId: number;
  talkId: number;
  date: string;
  content: string;
  training: TrainingShare | null;
  isPinned: boolean;
}

/** Several requests bring a message. Whatever none of them has brought is absent. */
export type StoredMessage = Partial<CommunityMessage & SingleMessage>;

/** One that the company offers. */
export interface CommunityReaction {
  id: number;
  /** Code point of the emoji. */
  code_char?: number;
  emoji?: string;
}

export interface MemberRow {
  idrole: number;
  firstname: string;
  lastname: string;
  picture: string;
  displayName: string;
}

/** Somebody to begin a direct talk with. */
export interface UserRow extends MemberRow {
  userId: number;
}

/** Where a talk stands in the side bar. */
export interface TalkPlace {
  talkId: number;
  boardId: number;
  entityId: number;
}

export interface CommunityState {
  users: {
    list: UserRow[];
    /** Where the next page begins. Null behind the last one. */
    lastShownUser: ReceivedId | null;
  };
  entities: {
    lastFetchDate: number | null;
    list: number[];
    items: Record<string, CommunityEntity | undefined>;
  };
  boards: { items: Record<string, CommunityBoard | undefined> };
  talks: {
    items: Record<string, StoredTalk | undefined>;
    /** By talk. */
    unreadMessagesCount: Record<string, number>;
  };
  /** Each message once, for all lists that name it. */
  messages: { items: Parts<StoredMessage> };
  /** Answers by the id of the message that they answer. */
  threads: { items: Record<string, MessageList | undefined> };
  /** Of all talks, by user. */
  members: Record<string, MemberRow | undefined>;
  admins: Record<string, MemberRow | undefined>;
  /** Ids of the users of the company who are there now. */
  usersOnline: number[];
  allReactions: CommunityReaction[];
}
