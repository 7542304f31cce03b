import {
  clockFormatTime,
  clockSecondFormatTime,
  convertToMs,
  ISODurationToCentisec,
  timeToHoursMinsSecs,
  timeToHoursMinsSecsStr,
} from './durations';

test.each([
  [0, '-'],
  [undefined, '-'],
  [-5, '-'],
  [0.5, '30 seconds'],
  [1, '1 minute'],
  [1.5, '1m30'],
  [2, '2 minutes'],
  [60, '1 hour'],
  [60.5, '1 hour'],
  [61, '1h01'],
  [120, '2 hours'],
])('clockFormatTime(%p) is %p', (minutes, text) => {
  expect(clockFormatTime(minutes)).toBe(text);
});

test.each([
  [3725, true, '01:02:05'],
  [3725.9, false, '02:05'],
  [-5, true, '00:00:00'],
  [Number.NaN, true, '00:00:00'],
  [360000, true, '100:00:00'],
])('timeToHoursMinsSecsStr(%p, %p) is %p', (seconds, withHours, text) => {
  expect(timeToHoursMinsSecsStr(seconds, withHours)).toBe(text);
});

test('seconds are split into the larger units', () => {
  expect(timeToHoursMinsSecs('3725 s')).toEqual({ hours: 1, minutes: 2, seconds: 5 });
  expect(clockSecondFormatTime(3725)).toBe('01h02m05s');
});

test.each([
  ['P1DT2H', 9360000],
  ['PT3.5S', 350],
  ['PT1M30S', 9000],
  ['P1M', 262980000],
  ['P1Y', 3155760000],
  ['1DT2H', 0],
  ['PT1M30', 0],
])('ISODurationToCentisec(%p) is %p', (text, centiseconds) => {
  expect(ISODurationToCentisec(text)).toBe(centiseconds);
});

test.each([
  ['01:02:03.5', 3723500],
  ['01:02', Number.NaN],
  ['01:x:03', Number.NaN],
])('convertToMs(%p) is %p', (text, milliseconds) => {
  expect(convertToMs(text)).toBe(milliseconds);
});
