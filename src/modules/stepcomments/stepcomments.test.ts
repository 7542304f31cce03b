import { storeConnectionState } from '@/modules/connection/actions';
import { storeDraft } from '@/modules/drafts/actions';
import { flagSelector } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { storeProfile } from '@/modules/profile/actions';
import { EVENTS, EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { fetchStepComments, fetchSubComments, postStepComments, refreshStepComments } from './actions';
import { FLAGS } from './constants';
import { stepCommentsSagas } from './sagas';
import { stepCommentsForDialogGenerator } from './selectors';

const TYPES = 1081;
const [QUESTION, PRAISE] = [501, 502];

const platform = prepareTestPlatform();
let session: TestSession;

beforeEach(async () => {
  session = await startTestSession(stepCommentsSagas);
});

const readComments = () => stepCommentsForDialogGenerator()(session.store.getState(), { stepId: TYPES });
const flag = (name: FlagName) => flagSelector(session.store.getState(), name);

/** Until the flag has been raised and lowered. */
async function run(action: { type: string }, name: FlagName): Promise<void> {
  session.store.dispatch(action);
  while (flag(name) !== false) await createTimeout(5);
}

test('answers come when they are asked for, and what was written stands last', async () => {
  await run(refreshStepComments(TYPES), FLAGS.REFRESHING);
  expect(readComments().map(({ commentId, nbComments }) => [commentId, nbComments])).toEqual([
    [QUESTION, 3],
    [PRAISE, 0],
  ]);
  session.store.dispatch(fetchSubComments(TYPES, QUESTION));
  while (readComments()[0]?.subComments.length !== 3) await createTimeout(5);

  const hasSent = jest.fn();
  EventBus.subscribe(EVENTS.ON_COMMENT_SENT, hasSent);
  await run(postStepComments(TYPES, 'a < b\nc', PRAISE), `STEP_${TYPES}_POST_COMMENTS_LOADING`);
  await run(postStepComments(TYPES, 'Last'), `STEP_${TYPES}_POST_COMMENTS_LOADING`);
  expect(readComments()[1]?.subComments.map(({ commentContent }) => commentContent)).toEqual(['<p>a &lt; b<br>c</p>']);
  expect(readComments().at(-1)?.commentContent).toBe('<p>Last</p>');
  expect(hasSent).toHaveBeenCalledTimes(2);
});

test('a text that was not accepted is not shown as written', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const hasSent = jest.fn();
  EventBus.subscribe(EVENTS.ON_COMMENT_SENT, hasSent);
  await platform.addFault({ method: 'POST', path: '/mw/stepcomments', status: 500 });
  await run(postStepComments(TYPES, 'Lost?'), `STEP_${TYPES}_POST_COMMENTS_LOADING`);
  expect(showError).toHaveBeenCalledTimes(1);
  expect([readComments(), hasSent.mock.calls]).toEqual([[], []]);
});

test('a text whose answer got lost is looked for, and an older one of the same words is not taken for it', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReset().mockReturnValue();
  const say = async (drop?: 'before' | 'after', parent?: number) => {
    if (drop) await platform.addFault({ method: 'POST', path: '/mw/stepcomments', drop });
    await run(postStepComments(TYPES, "It's <b>", parent), `STEP_${TYPES}_POST_COMMENTS_LOADING`);
    return [readComments().length, readComments()[1]?.subComments.length, showError.mock.calls.length];
  };
  session.store.dispatch(storeProfile({ firstname: 'Lea', lastname: 'Moreau' }));
  await run(refreshStepComments(TYPES), FLAGS.REFRESHING);
  expect(await say()).toEqual([3, 0, 0]);
  expect(await say('before')).toEqual([3, 0, 1]);
  expect(await say('after')).toEqual([4, 0, 1]);
  expect(await say('after', PRAISE)).toEqual([4, 1, 1]);
  expect(await say('before', PRAISE)).toEqual([4, 1, 2]);

  // The platform has no time to tell what has become of it.
  await platform.addFault({ method: 'GET', path: `/mw/stepcomments/getStepComments/${TYPES}`, status: 503 });
  expect(await say('after')).toEqual([4, 1, 3]);
  expect(showError.mock.lastCall).toEqual([expect.stringContaining('It may have gone through')]);
  expect(await say()).toEqual([5, 1, 3]);
  await run(refreshStepComments(TYPES), FLAGS.REFRESHING);
  expect(readComments()).toHaveLength(5);
});

test('nobody waits for a try that began when the clock was ahead', async () => {
  await run(refreshStepComments(TYPES), FLAGS.REFRESHING);
  const open = { words: ['<p>Now</p>'], drafts: [], newest: PRAISE, end: Date.now() + 3_600_000 };
  session.store.dispatch(storeDraft(`sent comment ${TYPES}`, open));
  await run(postStepComments(TYPES, 'Now'), `STEP_${TYPES}_POST_COMMENTS_LOADING`);
  expect(readComments().at(-1)?.commentContent).toBe('<p>Now</p>');
});

test('somebody without a name has an empty one', async () => {
  const author = { userDisplayName: null, userFirstname: null };
  const body = [{ commentId: 1, commentContent: 'a', commentDate: '2026-01-01 08:00:00', ...author }];
  await platform.addFault({ method: 'GET', path: `/mw/stepcomments/getStepComments/${TYPES}`, status: 200, body });
  await run(refreshStepComments(TYPES), FLAGS.REFRESHING);
  expect(readComments()).toEqual([
    expect.objectContaining({ userDisplayName: '', userFirstname: '', userLastname: '' }),
  ]);
});

test('without a network there are the comments of the last time, or none', async () => {
  session.store.dispatch(storeConnectionState(false));
  await run(fetchStepComments(TYPES), FLAGS.LOADING);
  expect(flag(FLAGS.ERROR)).toBe(true);
  session.store.dispatch(storeConnectionState(true));
  await run(refreshStepComments(TYPES), FLAGS.REFRESHING);
  session.store.dispatch(storeConnectionState(false));
  await run(fetchStepComments(TYPES), FLAGS.LOADING);
  expect([flag(FLAGS.ERROR), readComments().length]).toEqual([false, 2]);
});
