import { getStore } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';

const isTalk = ({ name }: { name: string }): boolean => name === 'Talk';

const countVisited = (): number => getStore()?.getState().communitynav?.communityRoute.length ?? 0;

/** Opens a talk from anywhere. Within itself the community leads back through its talks, from outside to where that was. */
export function visitCommunity(open: () => void, talkId?: number): void {
  if (NavigationService.isTabInFront('Forum')) {
    open();
    return;
  }
  let place: number | undefined;
  const isGoal = (page: { name: string; params?: { talkId?: unknown } }) => {
    if (!isTalk(page) || (talkId !== undefined && page.params?.talkId !== talkId)) return false;
    // Whoever comes to the talk again, through others, goes back through those first.
    place ??= countVisited();
    return place === countVisited();
  };
  NavigationService.visit({ isGoal, isNearGoal: isTalk }, open);
}
