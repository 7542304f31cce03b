import { call, put } from 'typed-redux-saga';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { clearStore } from '../actions';
import { User } from '../User';

export function* logOutSaga() {
  Object.assign(User, { subdomain: null, server: null, front_url: null, allowed_auths: [] });
  yield* put(clearStore());
  yield* call(CrashReportService.resetUserContext);
}
