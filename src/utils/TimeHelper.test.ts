import { runInThisContext } from 'node:vm';
import { i18n, t } from '@/i18n/i18n';
import { GlobalDateFormats, TimeHelper } from './TimeHelper';

const MINUTES = 'DD/MM/YYYY HH:mm';

/** A test sees a copy of the environment; the clock follows that of the process itself. */
const { env }: NodeJS.Process = runInThisContext('process');
const ownZone = env.TZ;

function setZone(zone: string | undefined) {
  if (zone) env.TZ = zone;
  else delete env.TZ;
}

afterAll(() => setZone(ownZone));
afterEach(() => jest.useRealTimers());

const setNow = (now: string) => jest.useFakeTimers({ now: new Date(now) });

describe.each([
  { zone: 'America/Los_Angeles', offset: '-08:00', utcShownHere: '05/03/2024 15:30' },
  { zone: 'Asia/Tokyo', offset: '+09:00', utcShownHere: '06/03/2024 08:30' },
])('in the zone $zone', ({ zone, offset, utcShownHere }) => {
  beforeAll(() => {
    setZone(zone);
    expect(new Date(`2024-03-05T12:00:00${offset}`).getHours()).toBe(12);
  });

  test.each([
    ['2024-03-05 08:07:06', MINUTES, '05/03/2024 08:07'],
    ['2024-03-05', MINUTES, '05/03/2024 00:00'],
    [`2024-03-05T23:30:00${offset}`, MINUTES, '05/03/2024 23:30'],
    [new Date(`2024-03-05T23:30:00${offset}`), MINUTES, '05/03/2024 23:30'],
    ['1970-01-01 00:01:00', 'X', '60'],
    ['2024-03-05 08:07:06', undefined, '05/03/2024, 08h07'],
    // Skipped by the clocks of Los Angeles.
    ['2024-03-10 02:30:00', MINUTES, '10/03/2024 02:30'],
    ['0000-00-00 00:00:00', MINUTES, ''],
    ['week 5', MINUTES, ''],
    [null, MINUTES, ''],
    [0, MINUTES, ''],
  ])('formatDate(%p, %p) keeps the written digits: %p', (date, format, shown) => {
    expect(TimeHelper.formatDate(date, format)).toBe(shown);
  });

  test('a date in UTC shows as the clock here', () => {
    expect(TimeHelper.formatUtcToLocalDate('2024-03-05 23:30:00', MINUTES)).toBe(utcShownHere);
    expect(TimeHelper.formatUtcToLocalDate('2024-03-05T23:30:00Z', MINUTES)).toBe(utcShownHere);
  });

  test('the ISO form holds the written digits', () => {
    expect(TimeHelper.formatDateToISO('2024-03-05 08:07:06')).toBe('2024-03-05T08:07:06.000Z');
  });

  test.each([
    ['2024-03-05 18:00:00', 'Europe/Paris', 'Asia/Tokyo', '06/03/2024 02:00'],
    ['2024-03-05T18:00:00Z', 'Europe/Paris', 'Asia/Tokyo', '06/03/2024 03:00'],
    ['2024-03-05 23:30:00', 'UTC', undefined, utcShownHere],
    ['2024-03-05 23:30:00', 'UTC', 'Nowhere/Atlantis', utcShownHere],
    ['2024-03-10 02:30:00', 'UTC', 'UTC', '10/03/2024 02:30'],
    ['2024-03-10 01:30:00', 'UTC', 'Europe/Paris', '10/03/2024 02:30'],
    ['2024-03-05 18:00:00', '', 'Asia/Tokyo', ''],
    ['', 'Europe/Paris', 'Asia/Tokyo', ''],
  ])('formatTimeZonedDate(%p, %p, %p) gives %p', (date, source, target, shown) => {
    expect(TimeHelper.formatTimeZonedDate(date, source, target, MINUTES)).toBe(shown);
  });

  test.each([
    ['2024-03-05 22:30:00', '2024-03-05 23:30:00', 'From 05/03/2024 - 22:30 to 23:30'],
    ['2024-03-05 00:30', '2024-03-05 01:30', 'From 05/03/2024 - 00:30 to 01:30'],
    ['2024-03-05 22:30:00', '2024-03-06 00:30:00', '05/03/2024, 22h30 to 06/03/2024, 00h30'],
  ])('formatSessionDate(%p, %p) gives %p', (start, end, shown) => {
    expect(TimeHelper.formatSessionDate(start, end)).toBe(shown);
  });

  test.each([
    ['2024-03-11 00:10:00', 'Today, 00:10'],
    ['2024-03-10 23:50:00', 'Yesterday, 23:50'],
    // Less than 48 hours ago in Los Angeles, where one of these days had 23.
    ['2024-03-09 00:10:00', '2 days ago, 00:10'],
    ['2024-03-08 23:50:00', '08/03/2024, 23h50'],
    ['2024-03-12 00:10:00', '12/03/2024, 00h10'],
    ['', ''],
  ])('clockFormatDate(%p) on 11 March gives %p', (date, shown) => {
    setNow(`2024-03-11T00:20:00${zone === 'Asia/Tokyo' ? offset : '-07:00'}`);
    expect(TimeHelper.clockFormatDate(date)).toBe(shown);
  });

  test.each(['DD/MM/YYYY, HH[h]mm', 'DD/MM/YYYY، HH:mm', 'DD/MMM/YYYY HH:mm'])(
    'a date shown as "%s" can be read again',
    (format) => {
      const [deadline, later] = ['2024-03-05 18:00:00', '2024-03-05 18:01:00'].map((date) =>
        TimeHelper.formatDate(date, format),
      );
      expect(TimeHelper.compareDates(deadline, later, format)).toBe(60000);
      expect(TimeHelper.compareDates(later, deadline, format)).toBe(-60000);
      expect(TimeHelper.formatDateFromOtherFormat(deadline, GlobalDateFormats.mysql, format)).toBe(
        '2024-03-05 18:00:00',
      );
    },
  );

  test('now is shown for the zone that is asked for', () => {
    setNow('2024-03-05T23:30:00Z');
    expect(TimeHelper.currentDate(MINUTES)).toBe(utcShownHere);
    expect(TimeHelper.currentUtcMysqlDate()).toBe('2024-03-05 23:30:00');
    expect(TimeHelper.currentTimeZonedDate('Europe/Paris', MINUTES)).toBe('06/03/2024 00:30');
    expect(TimeHelper.currentTimeZonedDate('', MINUTES)).toBe('');
    expect(TimeHelper.formatUtcWithDate(undefined, MINUTES)).toBe(utcShownHere);
  });
});

test('iPhones mix up the parts of a date, and zones are right all the same', () => {
  const { formatToParts } = Intl.DateTimeFormat.prototype;
  const spy = jest.spyOn(Intl.DateTimeFormat.prototype, 'formatToParts').mockImplementation(function mixUp(
    this: Intl.DateTimeFormat,
    date,
  ) {
    const parts = formatToParts.call(this, date);
    // The "1" of "GMT+1".
    return parts.map((part) => (part.type === 'minute' ? { ...part, value: '1' } : part));
  });
  expect(TimeHelper.formatTimeZonedDate('2024-03-05 18:30:00', 'Europe/Paris', 'UTC', MINUTES)).toBe(
    '05/03/2024 17:30',
  );
  spy.mockRestore();
});

test('amounts are added to the UTC time one after the other', () => {
  setNow('2024-01-31T10:00:00Z');
  expect(TimeHelper.currentUtcSumDate(undefined, 1, 1, 1, 1, 1, 1)).toBe('2025-03-01 11:01:01');
  expect(TimeHelper.currentUtcSubtractDate(undefined, 0, 0, 31)).toBe('2023-12-31 10:00:00');
  expect(TimeHelper.addingTime('2024-02-28', 2)).toBe('2024-03-01');
});

test('days between dates have a fraction where the clock changed', () => {
  setZone('America/Los_Angeles');
  expect(TimeHelper.differenceBetweenDates('2024-03-09 23:00:00', '2024-03-11 01:00:00')).toBe(1.9583333333333333);
  expect(TimeHelper.differenceBetweenDates('2024-03-05', '2024-03-01')).toBe(-4);
});

test.each([
  ['2022-11-11 23:00:00', '2022-11-11', 'day', true],
  ['2022-11-11 23:00:00', '2022-11-11', 'hour', false],
  ['2022-11-12', '2022-11-11 23:00:00', 'date', false],
  ['2022-11-12', '2022-11-11', 'month', true],
  ['unreadable', '2022-11-11', 'day', false],
])('isSameOrBefore(%p, %p, %p) is %p', (a, b, unit, result) => {
  expect(TimeHelper.isSameOrBefore(a, b, unit)).toBe(result);
});

test('an unknown unit is reported and counts as day', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  expect(TimeHelper.isSameOrBefore('2022-11-11 23:00:00', '2022-11-11', 'decade')).toBe(true);
  expect(warn).toHaveBeenCalledWith(
    'The unit decade is not allowed. The allowed units are: year,month,week,day,hour,minute,second,date',
  );
});

test.each([
  ['ar-SA', '05/03/2024'],
  ['vi', '05/Th03/2024'],
  ['en-US', '05/03/2024'],
])('a change of language to %s changes the formats at once', async (locale, day) => {
  await i18n.load(locale);
  i18n.locale = locale;
  expect(TimeHelper.formatDate('2024-03-05 14:07', t('date_day_format'))).toBe(day);
});
