import { useSelector } from 'react-redux';
import { subdomainSelector } from '@/modules/authentication/selectors/session';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { defaultColors } from '@/theme/colors';
import { ButtonRow } from './SettingRow';

/** Companies of the makers themselves. */
const TEST_COMPANIES = ['tov', 'dovel'];

const TESTS = [
  { label: 'Native exception', run: () => CrashReportService.testNativeException() },
  { label: 'Script exception', run: () => CrashReportService.testScriptException() },
  { label: 'Captured error', run: () => CrashReportService.captureException(new Error('Capture error')) },
];

/** Nobody translates them: they are no part of what a learner sees. */
export function CrashTests() {
  const subdomain = useSelector(subdomainSelector);
  if (!subdomain || !TEST_COMPANIES.includes(subdomain)) return null;
  return TESTS.map(({ label, run }) => (
    <ButtonRow key={label} label={label} button="Crash" color={defaultColors.contextual.toastError} onPress={run} />
  ));
}
