import { isAnyOf } from '@reduxjs/toolkit';
import { call, select } from 'typed-redux-saga';
import { storeModuleOffline } from '@/modules/courseModules/actions';
import { moduleSelector } from '@/modules/courseModules/selectors';
import { DownloadState } from '@/modules/steps/constants';
import { trainingSelector } from '@/modules/trainings/selectors';
import { adoptTraining } from '@/modules/trainings/sharedSagas';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { tabs } from '@/platform/tabs';
import { storeSessions, storeSubscribeSession, storeUnsubscribeSession, takeOverModule } from './actions';

// Every tab saves its own records: one that has not heard of a download would take it off the device.

const TOPIC = 'sessions';

function* tellDownload({ payload: { moduleId, downloadState } }: ReturnType<typeof storeModuleOffline>) {
  if (downloadState !== DownloadState.Terminated) return;
  const module = yield* select(moduleSelector, moduleId);
  const training = yield* select(trainingSelector, module?.trainingId);
  tabs.tell(TOPIC, takeOverModule({ ...module, id: moduleId }, training));
}

function* takeOver({ payload: { module, training } }: ReturnType<typeof takeOverModule>) {
  yield* call(adoptTraining, training, { [module.id]: module });
}

export const tabSagas = [
  ...shareChanges(TOPIC, isAnyOf(storeSessions, storeSubscribeSession, storeUnsubscribeSession)),
  watchEvery(storeModuleOffline, tellDownload),
  watchEvery(takeOverModule, takeOver),
];
