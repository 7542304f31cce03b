import { TimeHelper } from '@/utils/TimeHelper';
import { ENTITY_TYPES } from './constants';
import type { CommunityState, ReceivedId } from './types';

const { DIRECT_CONVERSATION_ENTITY_ID } = ENTITY_TYPES;

export const isDirectMessage = (entityId: ReceivedId | null | undefined): boolean =>
  Number(entityId) === DIRECT_CONVERSATION_ENTITY_ID;

/** Absent until the side bar was stored. */
export const getBoardIdOfDirectMessages = ({ items }: Pick<CommunityState['entities'], 'items'>): number | undefined =>
  items[DIRECT_CONVERSATION_ENTITY_ID]?.boards[0];

/** The most active one first. */
export const getTalkIdsOfDirectMessages = (
  entities: Pick<CommunityState['entities'], 'items'>,
  boards: CommunityState['boards'],
): number[] => boards.items[getBoardIdOfDirectMessages(entities) ?? '']?.talks ?? [];

/** Dates that cannot be read compare as equal. */
const compareDates = (a?: string, b?: string): number => TimeHelper.compareDates(a, b) || 0;

export function getTheLastTalkIdCreated(
  talkIds: number[],
  talks: CommunityState['talks']['items'],
): number | undefined {
  const known = talkIds.filter((id) => talks[id]);
  return known.sort((a, b) => compareDates(talks[a]?.createDate, talks[b]?.createDate))[0];
}

interface DatedTalk {
  id?: number;
  createDate?: string;
  lastMessageDate?: string;
}

/** Reorders talks by their last message, or else by their creation: the most recent first. */
export function sortDirectMessageIds(talkIds: number[], talks: Record<string, DatedTalk | undefined>): number[] {
  const dateOf = (id: number) => talks[id]?.lastMessageDate ?? talks[id]?.createDate;
  return [...talkIds].sort((a, b) => compareDates(dateOf(a), dateOf(b))).map((id) => talks[id]?.id ?? id);
}
