import { all, call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFlag } from '@/modules/flags/actions';
import { MediaFileType } from '@/modules/media/constants';
import { storeTempFile } from '@/modules/media/sharedSagas';
import type { UploadResult } from '@/modules/media/types';
import { userIdSelector } from '@/modules/profile/selectors';
import { attempt } from '@/modules/workflows/attempt';
import { showFailure } from '@/modules/workflows/failures';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { isUnanswered } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { decodeHtmlEntities, formatForFroala } from '@/utils/htmlText';
import { postMessage } from '../actions';
import type { PostedMessageAnswer } from '../answers';
import { getTalkFlagKey, getThreadFlagKey } from '../flagKeys';
import { formatMessage } from '../formatters/messages';
import { catchUp, PLACES, type Place } from '../pages';
import { storeInsertedMessage, storeThreadInsertedMessage } from '../storeActions';
import type { CommunityMessage } from '../types';

type Draft = ReturnType<typeof postMessage>['payload'];

const placeOf = ({ talkId, threadId }: Draft): Place =>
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

/** The user's own message with that content, if the platform has one that was not there before. */
function* findArrived(place: Place, content: string, held: number[]): SagaGenerator<CommunityMessage | undefined> {
  const { items } = yield* catchUp(place);
  const userId = Number(yield* select(userIdSelector));
  const toText = HtmlHelper.stripHtmlTags;
  return Object.values(items).find(
    (message) =>
      !held.includes(Number(message.id)) &&
      Number(message.iduser) === userId &&
      toText(message.content) === toText(content),
  );
}

interface OpenTry {
  /** The messages of the place before it. */
  held: number[];
  time: number;
}

/** Nobody knows yet whether these have arrived. By place and content. */
const openTries = new Map<string, OpenTry>();

/** Milliseconds. Whoever writes the same later on wants to say it again. */
const RETRY_TIME = 300_000;

/** What has become of a try that nobody has answered. It stays open while the platform cannot be asked. */
function* settleTry(name: string, place: Place, content: string): SagaGenerator<CommunityMessage | undefined> {
  const { held, time } = openTries.get(name) ?? { time: 0 };
  const arrived = held && Date.now() - time < RETRY_TIME ? yield* findArrived(place, content, held) : undefined;
  openTries.delete(name);
  return arrived;
}

function* send(draft: Draft, place: Place): SagaGenerator<CommunityMessage> {
  const fileIds = yield* registerFiles(place, draft.attachments);
  const content = decodeHtmlEntities(formatForFroala(draft.content));
  const name = [place.kind, place.id, fileIds, content].join(' ');
  // Whoever sent it again would say it twice.
  const former = yield* settleTry(name, place, content);
  if (former) return former;

  const held = yield* select(PLACES[place.kind].listSelector, place.id);
  try {
    const form = toForm(draft, content, fileIds);
    const answer = yield* sendToMiddleware<PostedMessageAnswer | null>('POST', '/communities/postMessage', form);
    if (!answer?.insertedMessage) throw new Error('The platform has not taken the message');
    return formatMessage(answer.insertedMessage);
  } catch (failure) {
    // Where the messages were never loaded, an older one could be taken for it.
    if (!isUnanswered(failure) || !held) throw failure;
    openTries.set(name, { held, time: Date.now() });
    const arrived = yield* settleTry(name, place, content);
    if (!arrived) throw failure;
    return arrived;
  }
}

function* post(draft: Draft, place: Place): SagaGenerator<CommunityMessage> {
  const { talkId, threadId, onSuccess, attachments } = draft;
  const message = yield* send(draft, place);
  const messageId = Number(message.id);
  yield* put(storeInsertedMessage(talkId, messageId, message));
  if (threadId) yield* put(storeThreadInsertedMessage(threadId, messageId, message));
  for (const { url } of attachments) lastingFiles.delete(url ?? '');
  onSuccess?.();
  return message;
}

/** Nobody waits for what follows a message. */
function* followUp(place: Place, message: CommunityMessage): SagaGenerator<void> {
  const { talkId } = place;
  const kinds = Object.values(message.files).map(({ type }) => type);
  AnalyticsService.logEvent(EventName.CommunityMessageSent, {
    // What people write to each other is no affair of the reports.
    context: '',
    has_picture: kinds.includes('image'),
    has_video: kinds.includes('video'),
    ...(place.kind === 'thread' && { threadId: place.id }),
  });
  yield* all([
    call(
      attempt<unknown>,
      sendToMiddleware('PUT', `/communities/notifyUsersMessageWasAdded/${Number(message.id)}`, ''),
    ),
    call(attempt<unknown>, catchUp({ kind: 'talk', id: talkId, talkId })),
    ...(place.kind === 'thread' ? [call(attempt<unknown>, catchUp(place))] : []),
  ]);
}

function* postMessageSaga({ payload }: ReturnType<typeof postMessage>) {
  const place = placeOf(payload);
  try {
    const message = yield* whileLoading(getFlag(place, 'POST_LOADING'), () => post(payload, place));
    yield* followUp(place, message);
  } catch (error) {
    reportFailure('A message could not be sent:', error);
    showFailure();
  }
}

export const postingSagas = [watchEvery(postMessage, postMessageSaga)];
