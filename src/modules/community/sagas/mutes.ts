import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { type TranslationKey, t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { AnalyticsService } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { checkNotificationsIsAllowed } from '@/services/permissions';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import { objectToQueryString } from '@/utils/query';
import { onBoardMute, onEntityMute, onTalkMute } from '../actions';
import { FLAGS } from '../constants';
import { boardIsMutedGenerator, entityIsMutedGenerator, talkIsMutedGenerator } from '../placeSelectors';
import { toggleBoardMuteState, toggleEntityMuteState, toggleTalkMuteState } from '../storeActions';

interface Mutable {
  /** As the platform calls it. */
  entity: 'board' | 'category' | 'talk';
  isMutedGenerator: (id: number) => (state: RootState) => unknown;
  store: (id: number, isMuted: boolean) => UnknownAction;
  /** What is told when it was muted, and when it is heard again. */
  toasts: [muted: TranslationKey, heard: TranslationKey];
  /** Begins the names of both events. */
  event: string;
}

const ENTITY: Mutable = {
  entity: 'board',
  isMutedGenerator: entityIsMutedGenerator,
  store: toggleEntityMuteState,
  toasts: ['notifs_entity_muted', 'notifs_entity_unmuted'],
  event: 'BoardSectionNotification',
};

const BOARD: Mutable = {
  entity: 'category',
  isMutedGenerator: boardIsMutedGenerator,
  store: toggleBoardMuteState,
  toasts: ['notifs_board_muted', 'notifs_board_unmuted'],
  event: 'BoardNotification',
};

const TALK: Mutable = {
  entity: 'talk',
  isMutedGenerator: talkIsMutedGenerator,
  store: toggleTalkMuteState,
  toasts: ['notifs_talk_muted', 'notifs_talk_unmuted'],
  event: 'TalkNotification',
};

function* change({ entity, isMutedGenerator, store, toasts, event }: Mutable, entityId: number): SagaGenerator<void> {
  if (!(yield* call(checkNotificationsIsAllowed))) return;
  const isMuted = !(yield* select(isMutedGenerator(entityId)));
  try {
    if (!(yield* select(isConnectedSelector))) throw new Error('Nothing can be muted without a network');
    const state = isMuted ? 'mute' : 'unmute';
    const body = objectToQueryString({ entity, entityId, state });
    const answer = yield* askIfLost(() => sendToMiddleware('PUT', '/communities/updateNotificationMutedState', body));
    if (answer !== 'ok') throw new Error('The platform has not changed the notifications');
    yield* put(store(entityId, isMuted));
    ToastsService.showInfo(t(toasts[isMuted ? 0 : 1]));
    AnalyticsService.logEvent(`${event}${isMuted ? 'Muted' : 'Activated'}`);
  } catch (error) {
    reportFailure('Notifications could not be muted or heard again:', error);
    showFailure(error);
  }
}

/** One after the other: what is muted changes what lies in it, and around it. */
function* toggleMute(mutable: Mutable, entityId: number) {
  if (yield* select(flagSelector, FLAGS.COMMUNITY_MUTE_LOADING)) return;
  yield* whileLoading(FLAGS.COMMUNITY_MUTE_LOADING, () => change(mutable, entityId));
}

export const mutesSagas = [
  watchEvery(onEntityMute, ({ payload }) => toggleMute(ENTITY, payload.entityId)),
  watchEvery(onBoardMute, ({ payload }) => toggleMute(BOARD, payload.boardId)),
  watchEvery(onTalkMute, ({ payload }) => toggleMute(TALK, payload.talkId)),
];
