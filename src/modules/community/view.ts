import { select } from 'typed-redux-saga';
import { visibility } from '@/platform/visibility';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { COMMUNITY_ROUTES } from './navigation/constants';
import { currentTalkIdSelector } from './navigation/selectors';

const { SCREEN_TALK, SCREEN_THREAD, SCREEN_PINNED_MESSAGES } = COMMUNITY_ROUTES;

/** The talk, or what lies above it in its stack. */
const SCREENS_OF_TALK: string[] = [SCREEN_TALK, SCREEN_THREAD, SCREEN_PINNED_MESSAGES];

/** Whether somebody looks at the talk: only then are its messages read. */
export function* isTalkInView(talkId: number) {
  // What `getCurrentScreen` tells is a moment old when somebody comes back from another tab.
  const { name = '' } = NavigationService.navigationRef.getCurrentRoute() ?? {};
  const isOpen = SCREENS_OF_TALK.includes(name) && !visibility.isHidden();
  return isOpen && (yield* select(currentTalkIdSelector)) === talkId;
}

/** The message whose answers are in view, if they belong to the talk. */
export function findOpenThread(talkId: number): number | undefined {
  const { name, params } = NavigationService.navigationRef.getCurrentRoute() ?? {};
  const thread: Partial<RouteParams['Thread']> = name === SCREEN_THREAD ? Object(params) : {};
  return thread.talkId === talkId ? thread.messageId : undefined;
}
