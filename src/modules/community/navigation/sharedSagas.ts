import { call, delay, put, select } from 'typed-redux-saga';
import { FLAGS } from '@/modules/deepLinks/constants';
import { storeFlag } from '@/modules/flags/actions';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { fetchTalk } from '../actions';
import { isDirectMessage } from '../directTalks';
import { defaultTalkSelector } from '../placeSelectors';
import type { TalkPlace } from '../types';
import { currentCommunityRouteSelector, talkNavSelector } from './selectors';
import { closeAllBoards, storeCommunityRoute, storeCurrentTalk } from './storeActions';
import { visitCommunity } from './visitCommunity';

/** Goes on once the page in view is ready to go. Whoever chooses to stay there is led nowhere, and nothing counts as read. */
export const waitForPageInView = () => call(() => new Promise<void>((goOn) => leavePage(goOn)));

/**
 * The talk in the place of whatever the community shows, with the thread of a message above it. It leads there from every
 * page of the app, which has to be ready to go.
 */
export function* showTalk({ talkId, boardId, entityId }: TalkPlace, messageId?: number) {
  const { talkTitle, isDefaultTalkOfBoard } = yield* select(talkNavSelector, boardId, talkId);
  const place = { talkId, boardId, entityId };
  const talk = { name: 'Talk', params: { ...place, title: talkTitle, isDefaultTalkOfBoard } } as const;
  const thread = messageId ? ([{ name: 'Thread', params: { ...place, messageId } }] as const) : [];
  const state = { routes: [talk, ...thread], index: thread.length } as const;
  visitCommunity(
    () => NavigationService.navigate('Main', { screen: 'Forum', params: { screen: 'Drawer', params: { state } } }),
    talkId,
  );
  // The drawer closes once its page is there.
  yield* delay(0);
  NavigationService.closeDrawer();
}

interface Opening {
  /** "deepLink" when a link has asked for the talk. */
  origin?: string;
  /** Its thread opens above the talk. */
  messageId?: number;
}

/** Opens a talk, and remembers the way to it. */
export function* navigateToTalk(
  talkId: number,
  boardId: number,
  entityId: number,
  { origin, messageId }: Opening = {},
) {
  // Its loader would cover what the page in view may ask.
  if (origin === 'deepLink') yield* put(storeFlag(FLAGS.DEEP_LINK_LOADING, false));
  yield* waitForPageInView();
  const visited = yield* select(currentCommunityRouteSelector);
  const last = visited.at(-1);
  if (last?.talkId !== talkId) {
    // The way begins anew in the first talk of the menu.
    const isFirst = last !== undefined && last.talkId === (yield* select(defaultTalkSelector))?.talkId;
    yield* put(storeCommunityRoute([...(isFirst ? [last] : visited), { talkId, boardId, entityId }]));
  }

  if (isDirectMessage(entityId)) {
    AnalyticsService.logEvent(EventName.CommunityDirectMessageClicked);
    yield* put(closeAllBoards());
  }
  yield* put(fetchTalk(talkId));
  if (origin !== 'deepLink') AnalyticsService.logEvent('NavigateToTalk', { talkId, boardId, entityId });
  yield* showTalk({ talkId, boardId, entityId }, messageId);
  yield* put(storeCurrentTalk(talkId, boardId, entityId));
}
