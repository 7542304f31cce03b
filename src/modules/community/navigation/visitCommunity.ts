import { NavigationService } from '@/utils/navigation/NavigationService';

const isTalk = ({ name }: { name: string }): boolean => name === 'Talk';

/** Opens a talk from anywhere. Within itself the community leads back through its talks, from outside to where that was. */
export function visitCommunity(open: () => void, talkId?: number): void {
  if (NavigationService.isTabInFront('Forum')) {
    open();
    return;
  }
  const isGoal = (page: { name: string; params?: { talkId?: unknown } }) =>
    isTalk(page) && (talkId === undefined || page.params?.talkId === talkId);
  NavigationService.visit({ isGoal, isNearGoal: isTalk }, open);
}
