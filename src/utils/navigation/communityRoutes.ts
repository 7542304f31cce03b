import type { StackNavigationOptions } from '@react-navigation/stack';
import { lazyRoute, type Route, routeById } from './route';

/** Each message has a thread of its own. The root stack has the route too, for pages above the tabs. */
export const threadRoute = (options?: StackNavigationOptions): Route<'Thread'> =>
  routeById(
    ({ messageId }) => messageId,
    lazyRoute('Thread', () => import('@/screens/Community/ThreadScreen'), options),
  );

/** The stack beside the menu of the community. Its screens draw their own tops. */
export const communityRoutes: Route[] = [
  // With other ids the community starts anew. An existing page never does so.
  routeById<'CommunityInitLoading'>(
    ({ talkId, boardId, entityId } = {}) => [entityId, boardId, talkId].join('/'),
    lazyRoute('CommunityInitLoading', () => import('@/screens/Community/LoadingScreen')),
  ),
  lazyRoute('Talk', () => import('@/screens/Community/TalkScreen')),
  threadRoute(),
  lazyRoute('PinnedMessages', () => import('@/screens/Community/PinnedMessagesScreen')),
  lazyRoute('Search', () => import('@/screens/Community/Search/SearchUserScreen')),
];
