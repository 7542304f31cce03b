import { launchRecord } from '@/platform/launch';
import { isOfPlatform, runsAsOpener } from './addresses';

beforeAll(() => {
  launchRecord.build.PLATFORM_URL = 'http://learn.example:3002';
});

test.each([
  ['http://learn.example:3002/terms', true],
  ['http://acme.learn.example:3002/terms#1', true],
  ['http://otherlearn.example:3002/', false],
  ['http://learn.example.org:3002/', false],
  ['http://learn.example:3003/', false],
  ['https://learn.example:3002/', false],
  ['http://learn.example:3002@elsewhere.example/', false],
  ['null', false],
])('whether %s belongs to the platform: %p', (address, expected) => {
  expect(isOfPlatform(address)).toBe(expected);
});

test.each([
  ['https://elsewhere.example/', false],
  ['mailto:a@elsewhere.example', false],
  ['tarvion://tarvion/Scorm', false],
  [' java\nscript:alert(1)', true],
  ['blob:http://learn.example:3002/1', true],
  ['', true],
])('whether %j would run as whoever opens it: %p', (address, expected) => {
  expect(runsAsOpener(address)).toBe(expected);
});
