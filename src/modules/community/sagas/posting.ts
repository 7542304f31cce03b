import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { all, call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import type { OpenTry } from '@/modules/drafts/types';
import { storeFlag } from '@/modules/flags/actions';
import { MediaFileType } from '@/modules/media/constants';
import { storeTempFile } from '@/modules/media/sharedSagas';
import type { UploadResult } from '@/modules/media/types';
import { withinSession } from '@/modules/middleware/withinSession';
import { attempt } from '@/modules/workflows/attempt';
import { showFailure } from '@/modules/workflows/failures';
import { sayOnce, settleTry } from '@/modules/workflows/lostAnswers';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { isUnanswered } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';
import { decodeHtmlEntities, formatForFroala } from '@/utils/htmlText';
import { postMessage } from '../actions';
import type { PostedMessageAnswer } from '../answers';
import { getTalkFlagKey, getThreadFlagKey } from '../flagKeys';
import { formatMessage } from '../formatters/messages';
import { storedMessageSelector } from '../messageSelectors';
import { catchUp, PLACES, type Place, requestPage } from '../pages';
import { storeInsertedMessage, storeMessages, storeThreadInsertedMessage, storeThreads } from '../storeActions';
import { isTalkInView } from '../view';
import { arrivedMessageSelector, getTextDraft, type WrittenPlace, writtenSelector } from '../writing';

type Draft = ReturnType<typeof postMessage>['payload'];

const placeOf = ({ talkId, threadId }: WrittenPlace): Place =>
  threadId ? { kind: 'thread', id: threadId, talkId } : { kind: 'talk', id: talkId, talkId };

const getFlag = ({ kind, id }: Place, key: Parameters<typeof getTalkFlagKey>[0], fileId?: string) =>
  (kind === 'thread' ? getThreadFlagKey : getTalkFlagKey)(key, id, fileId);

/** Lasting files by the address of the temporary ones that they were: a second try does not make them anew. */
const lastingFiles = new Map<string, number>();

function* registerFile(place: Place, { url = '', fileName, tempId = fileName }: UploadResult): SagaGenerator<number> {
  const known = lastingFiles.get(url);
  if (known !== undefined) return known;
  try {
    const id = yield* whileLoading(getFlag(place, 'UPLOAD_FILE_LOADING', tempId), function* register() {
      return (yield* call(storeTempFile, { fileUrl: url, fileName, fileType: MediaFileType.Community }))?.id;
    });
    if (!id) throw new Error('The file has no id');
    lastingFiles.set(url, id);
    yield* put(storeFlag(getFlag(place, 'UPLOAD_FILE_DONE', tempId), true));
    return id;
  } catch (error) {
    yield* put(storeFlag(getFlag(place, 'UPLOAD_FILE_ERROR', tempId), true));
    throw error;
  }
}

/** Documents have become lasting files as they were sent. They stand in the text. */
function* registerFiles(place: Place, attachments: UploadResult[]): SagaGenerator<number[]> {
  const files = attachments.filter(({ isStaticFile }) => !isStaticFile);
  if (files.length === 0) return [];
  return yield* whileLoading(getFlag(place, 'UPLOAD_FILES_LOADING'), function* registerAll() {
    return yield* all(files.map((file) => call(registerFile, place, file)));
  });
}

function toForm({ talkId, threadId }: Draft, content: string, fileIds: number[]): FormData {
  const form = new FormData();
  for (const id of fileIds) form.append('fileIds[]', String(id));
  form.append('talkId', String(talkId));
  form.append('messageContent', content);
  if (threadId) form.append('answeredMessageId', String(threadId));
  const socketId = TalkChannelService.getSocketId(talkId);
  if (socketId) form.append('socket_id', socketId);
  return form;
}

function* send(draft: Draft, content: string, fileIds: number[]): SagaGenerator<number> {
  const { talkId, threadId } = draft;
  const form = toForm(draft, content, fileIds);
  const answer = yield* sendToMiddleware<PostedMessageAnswer | null>('POST', '/communities/postMessage', form);
  if (!answer?.insertedMessage) throw new Error('The platform has not taken the message');
  const message = formatMessage(answer.insertedMessage);
  const messageId = Number(message.id);
  yield* put(storeInsertedMessage(talkId, messageId, message));
  if (threadId) yield* put(storeThreadInsertedMessage(threadId, messageId, message));
  return messageId;
}

/** Nobody waits for more pages than this: a forgotten try may be months old. */
const MOST_PAGES = 10;

/** Much may have been said since: older pages are asked for as well, down to what was the newest then. */
function* findArrived(draft: Draft, place: Place, open: OpenTry): SagaGenerator<number | undefined> {
  // The list can reach further down by what was heard live, where the user's own words are missing.
  let oldest = yield* catchUp(place);
  for (let pages = 1; ; pages += 1) {
    const arrived = yield* select(arrivedMessageSelector, draft, open);
    if (arrived !== undefined || !oldest || oldest <= open.newest || pages === MOST_PAGES) return arrived;
    const { page, since } = yield* requestPage(place, oldest);
    yield* put(PLACES[place.kind].store(place, page, since));
    [oldest] = page.list;
  }
}

function* post(draft: Draft, place: Place): SagaGenerator<number | undefined> {
  const { onSuccess, attachments } = draft;
  const drafts = yield* select(writtenSelector, draft);
  const fileIds = yield* registerFiles(place, attachments);
  const content = decodeHtmlEntities(formatForFroala(draft.content));
  const messageId = yield* sayOnce({
    writer: getTextDraft(draft),
    words: [content, ...fileIds],
    drafts,
    newestSelector: (state) => {
      const list = PLACES[place.kind].listSelector(state, place.id);
      return list && Math.max(0, ...list);
    },
    send: () => send(draft, content, fileIds),
    find: (open) => findArrived(draft, place, open),
  });
  for (const { url } of attachments) lastingFiles.delete(url ?? '');
  onSuccess?.();
  return messageId;
}

/** Nobody waits for what follows a message. */
function* followUp(place: Place, messageId: number): SagaGenerator<void> {
  const { talkId } = place;
  const files = (yield* select(storedMessageSelector, messageId))?.files ?? {};
  const kinds = Object.values(files).map(({ type }) => type);
  AnalyticsService.logEvent(EventName.CommunityMessageSent, {
    // What people write to each other is no affair of the reports.
    context: '',
    has_picture: kinds.includes('image'),
    has_video: kinds.includes('video'),
    ...(place.kind === 'thread' && { threadId: place.id }),
  });
  yield* all([
    call(attempt<unknown>, sendToMiddleware('PUT', `/communities/notifyUsersMessageWasAdded/${messageId}`, '')),
    call(attempt<unknown>, catchUp({ kind: 'talk', id: talkId, talkId })),
    ...(place.kind === 'thread' ? [call(attempt<unknown>, catchUp(place))] : []),
  ]);
}

/** Milliseconds until a message that took too long is looked for once more. */
const LATE = 10_000;

function* postMessageSaga({ payload }: ReturnType<typeof postMessage>) {
  const place = placeOf(payload);
  try {
    const messageId = yield* whileLoading(getFlag(place, 'POST_LOADING'), () => post(payload, place));
    if (messageId !== undefined) yield* followUp(place, messageId);
  } catch (error) {
    reportFailure('A message could not be sent:', error);
    showFailure(error);
    if (!isUnanswered(error)) return;
    yield* withinSession(delay(LATE));
    // The live channel tells nobody of their own messages.
    if (yield* isTalkInView(place.talkId)) yield* attempt(catchUp(place));
  }
}

/** What was on its way when the app was closed can be among the messages that have come. */
function* settleSaga({ payload }: Action & { payload: WrittenPlace }) {
  const place = placeOf(payload);
  const messageId = yield* settleTry(getTextDraft(payload), (open) => select(arrivedMessageSelector, payload, open));
  if (messageId !== undefined) yield* followUp(place, messageId);
}

export const postingSagas = [
  watchEvery(postMessage, postMessageSaga),
  watchEvery(isAnyOf(storeMessages, storeThreads, storeInsertedMessage), settleSaga),
];
