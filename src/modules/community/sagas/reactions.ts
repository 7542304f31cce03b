import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { userSelector } from '@/modules/profile/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { askIfLost, findOut } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { isUnanswered } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { EVENTS, EventBus } from '@/services/EventBus';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';
import type { RootState } from '@/store/current';
import { toFormData } from '@/utils/formData';
import { reactToMessage } from '../actions';
import { storedMessageSelector } from '../messageSelectors';
import { PLACES, type Place, requestPage } from '../pages';
import { updateReactions } from '../storeActions';
import type { CommunityMessage, StoredMessage } from '../types';

type Reaction = ReturnType<typeof reactToMessage>['payload'];

const hasReacted = (message: StoredMessage | CommunityMessage | undefined, { reactionId }: Reaction): boolean =>
  Boolean(message?.usersReactions?.items[reactionId]?.reacted);

const isShownSelector = (state: RootState, reaction: Reaction): boolean =>
  hasReacted(storedMessageSelector(state, reaction.messageId), reaction);

/**
 * The list that a message is held in. The head of an old thread is in none: it belongs to the talk. For a moment, a talk also
 * has what its learner has just said in a thread.
 */
function findPlace(state: RootState, { messageId, talkId }: Reaction): Place {
  const threadId = storedMessageSelector(state, messageId)?.answeredMessageId;
  const places: [Place, ...Place[]] = threadId
    ? [{ kind: 'thread', id: threadId, talkId }]
    : [
        { kind: 'talk', id: talkId, talkId },
        { kind: 'pinned', id: talkId, talkId },
      ];
  return places.find(({ kind, id }) => PLACES[kind].listSelector(state, id)?.includes(messageId)) ?? places[0];
}

/** Whether the platform has the reaction. The page that ends with a message tells who has reacted to it. */
function* askForReaction(reaction: Reaction): SagaGenerator<boolean> {
  const place = yield* select(findPlace, reaction);
  const held = (yield* select(PLACES[place.kind].listSelector, place.id)) ?? [];
  const index = held.indexOf(reaction.messageId);
  const { page } = yield* requestPage(place, index === -1 ? reaction.messageId + 1 : held[index + 1]);
  return hasReacted(page.items[reaction.messageId], reaction);
}

/** The platform turns the reaction at each call. Gives what it has then. */
const turn = (reaction: Reaction, former: boolean): SagaGenerator<boolean> =>
  askIfLost(
    function* send() {
      const { messageId, reactionId, talkId } = reaction;
      const socket_id = TalkChannelService.getSocketId(talkId);
      const form = toFormData({ message: messageId, reaction: reactionId, socket_id });
      const answer = yield* sendToMiddleware('POST', '/communities/reactMessage', form);
      if (answer) AnalyticsService.logEvent(EventName.CommunityMessageReacted, { reactionId });
      EventBus.emit(EVENTS.SHOW_FEEDBACK);
      return !former;
    },
    function* ask(failure) {
      if ((yield* askForReaction(reaction)) === former) throw failure;
      return !former;
    },
  );

/** What the learner has chosen last, by the reactions that are on their way. */
const chosen = new Map<string, boolean>();

/** Reactions whose calls had no answer: they may have arrived all the same. */
const doubtful = new Set<string>();

/** A reaction changes at once, and the last press counts. Another call would take back what has arrived unheard. */
function* reactToMessageSaga({ payload: reaction }: ReturnType<typeof reactToMessage>) {
  const { messageId, reactionId } = reaction;
  const name = `${messageId}/${reactionId}`;
  const { id, idrole, img, displayName } = yield* select(userSelector);
  const toggle = updateReactions(messageId, reactionId, id ?? 0, idrole, img, displayName);
  yield* put(toggle);
  const isUnderWay = chosen.has(name);
  const choice = yield* select(isShownSelector, reaction);
  chosen.set(name, choice);
  if (isUnderWay) return;

  let known = !choice;
  try {
    if (doubtful.has(name)) known = yield* findOut(() => askForReaction(reaction));
    doubtful.delete(name);
    while (known !== chosen.get(name)) known = yield* turn(reaction, known);
  } catch (error) {
    if (isUnanswered(error)) doubtful.add(name);
    reportFailure('A reaction could not be sent:', error);
    if (known !== chosen.get(name)) showFailure(error);
  } finally {
    chosen.delete(name);
  }
  // A page that was asked for before may have brought the former one.
  if (known !== (yield* select(isShownSelector, reaction))) yield* put(toggle);
}

export const reactionsSagas = [watchEvery(reactToMessage, onlineOrTell(reactToMessageSaga))];
