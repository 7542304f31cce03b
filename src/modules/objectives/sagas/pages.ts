import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFlag } from '@/modules/flags/actions';
import { downloadFiles } from '@/modules/media/actions';
import { loadPage } from '@/modules/workflows/loadPage';
import { clearSelectedObjectiveId, closeDetails, storeObjectives, toggleObjectiveDetails } from '../actions';
import type { ObjectivesAnswer } from '../answers';
import { getObjectivesFlagKey, MEDIA_SCREEN, NB_ITEMS_PER_FETCH } from '../constants';
import { toPageQuery } from '../filters';
import { formatObjectives } from '../formatters';
import {
  filtersQuerySelector,
  itemSelector,
  nextCursorSelector,
  screenSelector,
  selectedObjectiveIdSelector,
} from '../listSelectors';
import type { ObjectiveRecord, ObjectivesKind, ReceivedObjective } from '../types';

/** Milliseconds, so that whoever scrolls on and on does not ask for every page at once. */
const PAUSE_BEFORE_NEXT_PAGE = 400;

interface Page {
  kind: ObjectivesKind;
  /** Takes the place of any page that is on its way. */
  isFirst: boolean;
  /** The learner is reading the list: it stays as it is, but for what is new. */
  isInUse?: boolean;
  /** Brings all that is held in one call. It always does for a list that is read, or the place in it would be lost. */
  keepsLaterPages?: boolean;
  loading?: 'LOADING' | 'REFRESHING' | 'IS_LOADING_MORE';
  error?: 'ERROR' | 'LOADING_MORE_ERROR';
}

/** Somebody may be reading the details of a goal, or waiting for them, also when they have opened them just now. */
function leaveDetails(received: ReceivedObjective, held: ObjectiveRecord | undefined) {
  if (!held) return received;
  const { detailsState: _, ...objective } = received;
  return objective;
}

/** The details of the goal that somebody came for open once its page is there. */
function* openSelected(kind: ObjectivesKind, list: number[]) {
  const id = yield* select(selectedObjectiveIdSelector);
  if (id === null || !list.includes(id)) return;
  yield* put(clearSelectedObjectiveId());
  const objective = yield* select(itemSelector, kind, id);
  if (objective?.detailsState === 'closed') yield* put(toggleObjectiveDetails(kind, id));
}

type FormattedPage = ReturnType<typeof formatObjectives> & { isInitialFetch: boolean };

function* storePage({ kind, isFirst, isInUse = false }: Page, { images, items, ...page }: FormattedPage) {
  const held = (yield* select(screenSelector, kind)).items;
  const received = Object.entries(items).map(([id, item]) => [id, leaveDetails(item, held[id])]);
  yield* put(storeObjectives(kind, { ...page, items: Object.fromEntries(received) }));
  // After a first page the list finds its end by itself.
  yield* put(storeFlag(getObjectivesFlagKey('HAS_LOADED_ALL', kind), isInUse && !page.nextCursor));
  if (isFirst) {
    yield* put(storeFlag(getObjectivesFlagKey('ERROR', kind), false));
    yield* put(storeFlag(getObjectivesFlagKey('LOADING_MORE_ERROR', kind), false));
  }
  yield* openSelected(kind, page.list);
  if (images.length > 0) yield* put(downloadFiles('images', MEDIA_SCREEN, images));
}

/** Each kind of goals has one list, whoever asks for its pages. */
export const loadObjectives = (page: Page) => {
  const { kind, isFirst, isInUse, keepsLaterPages = isInUse, loading, error } = page;
  return loadPage({
    list: `objectives/${kind}`,
    isFirst,
    flags: {
      loading: loading && getObjectivesFlagKey(loading, kind),
      error: error && getObjectivesFlagKey(error, kind),
    },
    filterSelector: filtersQuerySelector,
    *request(filtersQuery) {
      // At once: the answer would take away what somebody is about to press.
      if (isFirst && !isInUse) yield* put(closeDetails(kind));
      if (!isFirst && isInUse) yield* delay(PAUSE_BEFORE_NEXT_PAGE);
      const cursor = isFirst ? null : yield* select(nextCursorSelector, kind);
      const held = keepsLaterPages && !cursor ? (yield* select(screenSelector, kind)).list.length : 0;
      const size = Math.max(held, NB_ITEMS_PER_FETCH);
      const path = `/objectives/mobile/getMyObjectives?${toPageQuery({ kind, size, cursor, filtersQuery })}`;
      const answer = yield* getFromMiddleware<ObjectivesAnswer | null>(path);
      if (!answer) throw new Error('The page of goals is missing');
      return { ...formatObjectives(answer), isInitialFetch: !cursor };
    },
    store: (answer) => call(storePage, page, answer),
  });
};

/** Whether the list has the goal. Further pages come as long as it may be on one of them. */
export function* loadUntilFound(kind: ObjectivesKind, id: number): SagaGenerator<boolean> {
  for (;;) {
    const { list, nextCursor } = yield* select(screenSelector, kind);
    if (list.includes(id)) return true;
    if (!nextCursor || (yield* loadObjectives({ kind, isFirst: false })) !== 'stored') return false;
  }
}
