import { all, fork, put } from 'redux-saga/effects';
import { resetProgressModulesOffline } from '@/modules/courseModules/actions';
import { resetObjectives } from '@/modules/objectives/actions';
import { resetProgressScormSync } from '@/modules/scorm/actions';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { resetProgressStepsOffline } from '../actions';

/** Progress that the former run of the app may have left standing. A feature that shows any adds its reset. */
const RESETS = [
  resetProgressStepsOffline(),
  resetProgressModulesOffline(),
  resetProgressScormSync(),
  resetObjectives(),
];

function* resetProgress() {
  yield all(RESETS.map((reset) => put(reset)));
  CrashReportService.captureAuthenticationBreadcrumb('Reset Progress Offline');
}

export const resetSagas = [fork(resetProgress)];
