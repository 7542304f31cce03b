import { call, delay, put, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import type { OpenTry } from '@/modules/drafts/types';
import { storeFlag } from '@/modules/flags/actions';
import { userSelector } from '@/modules/profile/selectors';
import { getStepFlag } from '@/modules/steps/constants';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { sayOnce, settleTry } from '@/modules/workflows/lostAnswers';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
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
import { commentsLastFetchDateSelector, newestCommentSelector } from './selectors';
import type { StepCommentRecord, StepComments } from './types';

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

/** The learner's own comment of the same text, if there is one that was not there before. */
function* findArrived(items: StepComments['items'], { words: [content], newest }: OpenTry) {
  // Comments name people, not accounts.
  const { firstname = '', lastname = '' } = yield* select(userSelector);
  const toText = HtmlHelper.stripHtmlTags;
  return Object.values(items).find(
    (comment) =>
      comment &&
      comment.commentId > newest &&
      comment.userFirstname === firstname &&
      comment.userLastname === lastname &&
      toText(comment.commentContent) === toText(String(content)),
  );
}

type Draft = ReturnType<typeof postStepComments>['payload'];

function* store({ stepId, idParent }: Draft, comment: StepCommentRecord) {
  const { commentId } = comment;
  yield* put(storeStepCommentsItems(stepId, { [commentId]: comment }));
  yield* put(
    idParent === undefined ? insertCommentRef(stepId, commentId) : insertSubCommentRef(stepId, idParent, commentId),
  );
  return commentId;
}

function* send(draft: Draft, content: string) {
  const form = toFormData({ idstep: draft.stepId, idparent: draft.idParent, content });
  const answer = yield* sendToMiddleware<PostedCommentAnswer>('POST', '/stepcomments', form);
  return yield* store(draft, formatPostedComment(answer, yield* select(userSelector)));
}

function* post(draft: Draft) {
  const { stepId, content: text, idParent } = draft;
  const writer = getCommentDraft(stepId, idParent);
  const content = formatForFroala(text);
  yield* sayOnce({
    writer,
    words: [content],
    drafts: [{ name: writer, draft: text }],
    newestSelector: (state) => newestCommentSelector(state, stepId),
    send: () => send(draft, content),
    *find(open) {
      const { items } = yield* idParent === undefined ? call(loadComments, stepId) : call(loadAnswers, idParent);
      const comment = yield* findArrived(items, open);
      return comment && (yield* store(draft, comment));
    },
  });
  yield* call(EventBus.emit, EVENTS.ON_COMMENT_SENT);
  yield* call(AnalyticsService.logEvent, EventName.StepCommentsSent, { stepId, isResponse: idParent !== undefined });
}

function* postStepCommentsSaga({ payload }: ReturnType<typeof postStepComments>) {
  const flag = getStepFlag(payload.stepId, 'POST_COMMENTS_LOADING');
  // Whoever leaves the step and comes back finds the same writer busy.
  yield* put(storeFlag(flag, getCommentDraft(payload.stepId, payload.idParent)));
  try {
    yield* call(post, payload);
  } catch (error) {
    showFailure(error);
  } finally {
    yield* put(storeFlag(flag, false));
  }
}

/** What was on its way when the app was closed can be among the comments that have come. */
function* settleSaga({ payload: { stepId, items } }: ReturnType<typeof storeStepCommentsItems>) {
  // They are all on the step, or all to one comment.
  const parentId = Object.values(items)[0]?.parentCommentId ?? undefined;
  yield* settleTry(getCommentDraft(stepId, parentId), function* find(open) {
    return (yield* findArrived(items, open))?.commentId;
  });
}

export const stepCommentsSagas = [
  watchLatest(fetchStepComments, fetchStepCommentsSaga),
  watchEvery(refreshStepComments, refreshStepCommentsSaga),
  watchLatest(postStepComments, postStepCommentsSaga),
  watchEvery(fetchSubComments, fetchSubCommentsSaga),
  watchEvery(storeStepCommentsItems, settleSaga),
];
