import { launchRecord } from '@/platform/launch';

export type LaunchArgument =
  'TARVION_E2E_TEST' | 'TARVION_E2E_TEST_PORT' | 'TARVION_E2E_TEST_ENVIRONMENT' | 'TARVION_E2E_TEST_DOCKWELL_NUMBER';

/** Some launchers can only pass texts. */
const BOOLEANS = new Map<unknown, boolean>([
  ['true', true],
  ['false', false],
]);

/** The argument's value, or `absent` when the app was started without it. */
export function getArg<Value>(key: LaunchArgument, absent: Value): unknown {
  const value = launchRecord.arguments[key];
  return BOOLEANS.get(value) ?? value ?? absent;
}

export const isEndToEndTest = (): boolean => Boolean(getArg('TARVION_E2E_TEST', false));

/** The server environment that the app starts in; only end-to-end tests start in another than production. */
export const getStartEnvironment = (): string =>
  isEndToEndTest() ? String(getArg('TARVION_E2E_TEST_ENVIRONMENT', 'production')) : 'production';
