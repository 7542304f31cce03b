import { createSelector } from '@reduxjs/toolkit';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import type { RootState } from '@/store/current';
import type { ReceivedId } from './types';

export const hasAccessToCommunitySelector = (state: RootState): boolean =>
  customizationSelectorFormatted(state).communityActivated;

export const usersOnlineSelector = ({ community }: RootState) => community.usersOnline;

/** Some answers write ids as texts. */
export const isOnlineSelector = (state: RootState, userId: ReceivedId | undefined): boolean =>
  usersOnlineSelector(state).includes(Number(userId));

export const unreadMessagesCountSelector = ({ community }: RootState) => community.talks.unreadMessagesCount;

export const totalUnreadMessagesCountSelector = createSelector(unreadMessagesCountSelector, (counts) =>
  Object.values(counts).reduce((total, count) => total + count, 0),
);

/** The badge of the community. Empty when everything was read. */
export function totalUnreadMessagesCountToDisplaySelector(state: RootState): string {
  const total = totalUnreadMessagesCountSelector(state);
  if (total === 0) return '';
  return total > 9 ? '+9' : String(total);
}
