import { call, put, select } from 'typed-redux-saga';
import { storeFlag } from '@/modules/flags/actions';
import { watchLatest } from '@/modules/workflows/watchers';
import { files } from '@/platform/files';
import { runAlone } from '@/platform/locks';
import { staticServer } from '@/platform/staticServer';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { fromBase64 } from '@/utils/base64';
import { setupServer, stopServer, storeServerUrl } from '../actions';
import { FLAGS, SCORM_DIRECTORY } from '../constants';
import { scormLaunchDataSelector } from '../selectors';
import type { LaunchRecord } from '../types';

/** What was begun goes on when nobody waits for it any more: the next one has to come after it. */
const inTurn = <Result>(work: () => Promise<Result>): Promise<Result> => runAlone('packages/server', work);

/** Puts the player beside the packages, with what it has to know of this one. */
async function serve(launch: LaunchRecord): Promise<string> {
  const [firstPage = ''] = new URL(SCORM_DIRECTORY + launch.launchUrl).href.split(/[?#]/);
  if ((await files.getSize(firstPage)) === undefined) throw new Error('The package is not on the device');

  const { page, script } = await import('@/webPages/built/scormPlayer');
  await files.writeText(`${SCORM_DIRECTORY}/index.html`, fromBase64(page));
  await files.writeText(`${SCORM_DIRECTORY}/index.js`, fromBase64(script));
  await files.writeText(`${SCORM_DIRECTORY}/offlineConfig.js`, `var offlineConfig=${JSON.stringify(launch)};`);
  return staticServer.start(SCORM_DIRECTORY);
}

function* setupServerSaga({ payload: { stepId } }: ReturnType<typeof setupServer>) {
  yield* put(storeFlag(FLAGS.SCORM_OFFLINE_PROGRESS_LOADING, false));
  yield* put(storeFlag(FLAGS.SCORM_SERVER_LOADING, true));
  console.log(`Setup SCORM server for step ${stepId}`);
  try {
    const launch = yield* select(scormLaunchDataSelector, { stepId });
    yield* put(storeServerUrl(yield* call(inTurn<string>, () => serve(launch))));
    yield* put(storeFlag(FLAGS.SCORM_SERVER_ERROR, false));
  } catch (error) {
    reportFailure(`Step ${stepId} cannot be played from the device:`, error);
    yield* put(storeFlag(FLAGS.SCORM_SERVER_ERROR, true));
  } finally {
    yield* put(storeFlag(FLAGS.SCORM_SERVER_LOADING, false));
  }
}

function* stopServerSaga() {
  try {
    yield* call(inTurn<void>, staticServer.stop);
  } catch (error) {
    reportFailure('The packages are still being served:', error);
  }
}

export const serverSagas = [watchLatest(setupServer, setupServerSaga), watchLatest(stopServer, stopServerSaga)];
