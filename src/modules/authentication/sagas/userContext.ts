import { select } from 'typed-redux-saga';
import { userInfoForAnalyticsSettingsSelector } from '@/modules/profile/selectors';
import { AnalyticsService } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';

function report(text: string): void {
  console.warn(text);
  CrashReportService.captureMessage(text);
}

export function* setUserContextSaga() {
  const user = yield* select(userInfoForAnalyticsSettingsSelector);
  const { userId, username, subdomain, role, analyticsData } = user;
  if (!subdomain) report('The user has no subdomain');
  if (!role) report('The user has no role');
  CrashReportService.setUserContext(userId ?? '', username, subdomain ?? '', role, analyticsData);
  AnalyticsService.setUserContext(user);
}
