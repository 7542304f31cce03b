import type { Draft } from '@reduxjs/toolkit';
import { getTalkIdsOfDirectMessages } from '../directTalks';
import type { CommunityState } from '../types';

/** One that the board of direct talks does not list stays out of it: the list keeps its length. */
export function moveToFront({ entities, boards }: Draft<CommunityState>, talkId: number): void {
  const talks = getTalkIdsOfDirectMessages(entities, boards);
  const index = talks.indexOf(talkId);
  if (index > 0) talks.unshift(...talks.splice(index, 1));
}
