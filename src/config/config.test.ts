import { launchRecord } from '@/platform/launch';
import { getSetting } from './buildSettings';
import { buildValues } from './buildValues';
import { getArg } from './launchArguments';
import { build } from './version.json';

test('a setting that the build lacks reads as false, a stored false as it is', () => {
  expect(getSetting('dist')).toBe(build);
  expect(getSetting('restrictedVersion')).toBe(false);
  expect(getSetting('toString')).toBe(false);
});

test.each([
  [undefined, '3002'],
  [null, '3002'],
  ['4000', '4000'],
  ['', ''],
  [0, 0],
  ['false', false],
  ['true', true],
])('the launch argument %p reads as %p', (given, read) => {
  launchRecord.arguments.TARVION_E2E_TEST_PORT = given;
  expect(getArg('TARVION_E2E_TEST_PORT', '3002')).toBe(read);
});

test('addresses that the build does not set are paths on the platform', () => {
  launchRecord.build = { PLATFORM_URL: 'http://acme.localhost:4000' };
  expect(buildValues.publicAddressUrl).toBe('http://acme.localhost:4000/ip');
  expect(buildValues.crashReportsUrl).toMatch(/^http:\/\/[0-9a-f]{32}@acme\.localhost:4000\/reports\/1$/);

  launchRecord.build.PUBLIC_ADDRESS_URL = 'https://address.example';
  expect(buildValues.publicAddressUrl).toBe('https://address.example');
});
