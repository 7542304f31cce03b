import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { dropDraft } from '@/modules/drafts/actions';
import { storeFlag } from '@/modules/flags/actions';
import { userSelector } from '@/modules/profile/selectors';
import { getStepFlag } from '@/modules/steps/constants';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { isUnanswered } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { EVENTS, EventBus } from '@/services/EventBus';
import { toFormData } from '@/utils/formData';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { formatForFroala } from '@/utils/htmlText';
import {
  fetchStepComments,
  fetchSubComments,
  insertCommentRef,
  insertSubCommentRef,
  postStepComments,
  refreshStepComments,
  storeStepComments,
  storeStepCommentsItems,
  updateComment,
} from './actions';
import type { CommentAnswer, PostedCommentAnswer, SubCommentAnswer } from './answers';
import { FLAGS, getCommentDraft } from './constants';
import { formatComments, formatPostedComment, formatSubcomments } from './formatters';
import { commentsLastFetchDateSelector, stepCommentsSelector } from './selectors';
import type { StepCommentRecord } from './types';

/** Milliseconds between the opening of the dialog and the call. */
const OPENING_PAUSE = 2000;

function* loadComments(stepId: number) {
  return formatComments(yield* getFromMiddleware<CommentAnswer[]>(`/stepcomments/getStepComments/${stepId}`));
}

function* loadAnswers(parentCommentId: number) {
  const path = `/stepcomments/getStepSubComments/${parentCommentId}`;
  return formatSubcomments(yield* getFromMiddleware<SubCommentAnswer[] | null>(path));
}

function* fetchAll(stepId: number) {
  const { list, items } = yield* call(loadComments, stepId);
  yield* put(storeStepComments(stepId, list));
  yield* put(storeStepCommentsItems(stepId, items));
  yield* put(storeFlag(FLAGS.ERROR, false));
}

const fetchStepCommentsSaga = withLoading(
  { loading: FLAGS.LOADING, error: FLAGS.ERROR },
  function* load({ payload: { stepId } }: ReturnType<typeof fetchStepComments>) {
    yield* delay(OPENING_PAUSE);
    if (yield* select(isConnectedSelector)) yield* call(fetchAll, stepId);
    else if (!(yield* select(commentsLastFetchDateSelector, stepId))) throw new Error('No comments without a network');
  },
);

const refreshStepCommentsSaga = withLoading(
  { loading: FLAGS.REFRESHING },
  function* refresh({ payload: { stepId } }: ReturnType<typeof refreshStepComments>) {
    try {
      yield* call(fetchAll, stepId);
    } catch {
      showFailure();
    }
  },
);

function* fetchSubCommentsSaga({ payload: { stepId, parentCommentId } }: ReturnType<typeof fetchSubComments>) {
  yield* put(updateComment(stepId, parentCommentId, { subCommentsLoading: true }));
  try {
    const { list, items } = yield* call(loadAnswers, parentCommentId);
    yield* put(storeStepCommentsItems(stepId, items));
    yield* put(updateComment(stepId, parentCommentId, { subCommentsList: list, subCommentsLoaded: true }));
  } catch {
    showFailure();
  } finally {
    yield* put(updateComment(stepId, parentCommentId, { subCommentsLoading: false }));
  }
}

type Draft = ReturnType<typeof postStepComments>['payload'];

/** The learner's own comment of that text, if the platform holds one that was not there before. */
function* findArrived({ stepId, content, idParent }: Draft, known: object) {
  const { items } = yield* idParent === undefined ? call(loadComments, stepId) : call(loadAnswers, idParent);
  // Comments name people, not accounts.
  const { firstname = '', lastname = '' } = yield* select(userSelector);
  const toText = HtmlHelper.stripHtmlTags;
  return Object.values(items).find(
    (comment) =>
      comment &&
      !(comment.commentId in known) &&
      comment.userFirstname === firstname &&
      comment.userLastname === lastname &&
      toText(comment.commentContent) === toText(formatForFroala(content)),
  );
}

function* send(draft: Draft): SagaGenerator<StepCommentRecord> {
  const { stepId, content, idParent } = draft;
  const form = toFormData({ idstep: stepId, idparent: idParent, content: formatForFroala(content) });
  const before = yield* select(stepCommentsSelector, stepId);
  try {
    const answer = yield* sendToMiddleware<PostedCommentAnswer>('POST', '/stepcomments', form);
    return formatPostedComment(answer, yield* select(userSelector));
  } catch (failure) {
    // Whoever sent it again would say it twice. Where the comments were never loaded, an older one could be taken for it.
    const canTell = isUnanswered(failure) && before?.lastFetchDate;
    const arrived = canTell ? yield* call(findArrived, draft, before.items) : undefined;
    if (!arrived) throw failure;
    return arrived;
  }
}

function* post(draft: Draft) {
  const { stepId, content, idParent } = draft;
  const comment = yield* call(send, draft);
  const { commentId } = comment;
  yield* put(storeStepCommentsItems(stepId, { [commentId]: comment }));
  yield* put(
    idParent === undefined ? insertCommentRef(stepId, commentId) : insertSubCommentRef(stepId, idParent, commentId),
  );
  yield* put(dropDraft(getCommentDraft(stepId, idParent), content));
  yield* call(EventBus.emit, EVENTS.ON_COMMENT_SENT);
  yield* call(AnalyticsService.logEvent, EventName.StepCommentsSent, { stepId, isResponse: idParent !== undefined });
}

function* postStepCommentsSaga({ payload }: ReturnType<typeof postStepComments>) {
  const flag = getStepFlag(payload.stepId, 'POST_COMMENTS_LOADING');
  yield* put(storeFlag(flag, true));
  try {
    yield* call(post, payload);
  } catch {
    showFailure();
  } finally {
    yield* put(storeFlag(flag, false));
  }
}

export const stepCommentsSagas = [
  watchLatest(fetchStepComments, fetchStepCommentsSaga),
  watchEvery(refreshStepComments, refreshStepCommentsSaga),
  watchLatest(postStepComments, postStepCommentsSaga),
  watchEvery(fetchSubComments, fetchSubCommentsSaga),
];
