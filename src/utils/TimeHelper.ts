import type { Dayjs, ManipulateType } from 'dayjs';
import { t } from '@/i18n/i18n';
import {
  type DateValue,
  dayjs,
  fromDeviceClock,
  fromUtc,
  fromZone,
  isZone,
  show,
  toClock,
  toZoneClock,
} from './clockTime';
import {
  clockFormatTime,
  clockSecondFormatTime,
  convertToMs,
  ISODurationToCentisec,
  Milliseconds,
  timeToHoursMinsSecs,
  timeToHoursMinsSecsStr,
} from './durations';

export { Milliseconds };

export const GlobalDateFormats = {
  mysqldate: 'YYYY-MM-DD',
  mysqldate1: 'DD/MM/YYYY',
  mysql: 'YYYY-MM-DD HH:mm:ss',
  mysql2: 'DD/MM/YYYY, HH[h]mm',
  mysqlnoseconds: 'YYYY-MM-DD HH:mm',
  fileUploadStep: 'YYYY-MM-DD - HH:mm',
  file: 'YYYYMMDDHHmmss',
  iso: 'YYYY-MM-DDTHH:mm:ss.SSS[Z]',
};

const { mysql, mysql2, mysqldate, iso } = GlobalDateFormats;

// Looked up at every call: a change of language applies at once.
const dateFormat = () => t('date_format');
const dayFormat = () => t('date_day_format');
const timeFormat = () => t('time_format');

/** By the number of days that have passed. */
const RELATIVE_DAYS = ['notification.today', 'notification.yesterday', 'notification.days_ago'] as const;

const UNITS = ['year', 'month', 'week', 'day', 'hour', 'minute', 'second', 'date'] as const;
type Unit = (typeof UNITS)[number];

const isUnit = (unit: string): unit is Unit => UNITS.some((allowed) => allowed === unit);

const SHIFTED_UNITS = ['year', 'month', 'day', 'hour', 'minute', 'second'] as const;
type Amounts = [years?: number, months?: number, days?: number, hours?: number, minutes?: number, seconds?: number];

const shiftUtcNow = (direction: 1 | -1, amounts: Amounts): Dayjs =>
  SHIFTED_UNITS.reduce((moment, unit, index) => moment.add(direction * (amounts[index] ?? 0), unit), dayjs.utc());

const toMidnight = (date: DateValue): number => fromDeviceClock(toClock(date).startOf('day')).valueOf();

/** The date with the digits that it was written with, on every device. */
const formatDate = (date: DateValue, format = dateFormat()): string => (date ? show(toClock(date), format) : '');

const currentUtcDate = (format = mysql): string => dayjs.utc().format(format);

/** Compares the written days. */
const isSameDay = (a: DateValue, b: DateValue, format = mysql): boolean => toClock(a, format).isSame(toClock(b), 'day');

/**
 * The servers' dates are digits of a clock, without a zone. Functions keep these digits unless their name
 * speaks of UTC or of a zone.
 */
export const TimeHelper = {
  formatDate,
  formatFromIsoDate: formatDate,

  /** Shows a date of one zone as the clocks of another show it, by default those of the device. */
  formatTimeZonedDate(date: DateValue, source?: string | null, target?: string | null, format = dateFormat()): string {
    if (!date || !isZone(source)) return '';
    const moment = fromZone(date, source);
    return show(isZone(target) ? toZoneClock(moment, target) : moment, format);
  },

  formatDateFromOtherFormat: (date: DateValue, format = dateFormat(), inputFormat = mysql2): string =>
    date ? show(toClock(date, inputFormat), format) : '',

  formatUtcToLocalDate: (date: DateValue, format = dateFormat()): string => (date ? show(fromUtc(date), format) : ''),

  /** "Today, 14:07" for the last three days, the whole date for all others. */
  clockFormatDate(date: DateValue, format = dateFormat()): string {
    if (!date) return '';
    const clock = toClock(date);
    const daysAgo = toClock(new Date()).startOf('day').diff(clock.startOf('day'), 'day');
    const key = RELATIVE_DAYS[daysAgo];
    return key ? t(key, { count: daysAgo, time: clock.format(timeFormat()) }) : show(clock, format);
  },

  currentDate: (format = dateFormat()): string => dayjs().format(format),
  currentUtcDate,
  currentUtcMysqlDate: currentUtcDate,
  currentMysqlDate: (): string => dayjs().format(mysql),
  currentMysqlDateOnly: (): string => dayjs().format(mysqldate),
  currentISOMysqlDate: (): Date => new Date(),

  currentTimeZonedDate: (zone?: string | null, format = dateFormat()): string =>
    isZone(zone) ? toZoneClock(dayjs(), zone).format(format) : '',

  currentUtcSumDate: (format = mysql, ...amounts: Amounts): string => shiftUtcNow(1, amounts).format(format),
  currentUtcSubtractDate: (format = mysql, ...amounts: Amounts): string => shiftUtcNow(-1, amounts).format(format),

  /** A missing date means now. */
  formatUtcWithDate: (date?: DateValue, format = mysql): string => show(toClock(date), format),

  formatDateToISO: (date: DateValue): string => formatDate(date, iso),

  isSameDay,

  /** Days from `a` to `b`, with a fraction when the device's clock changed in between. */
  differenceBetweenDates: (a: DateValue, b?: DateValue): number => (toMidnight(b) - toMidnight(a)) / Milliseconds.day,

  /** Milliseconds from `a` to `b`. */
  compareDates: (a: DateValue, b: DateValue, format = mysql): number =>
    fromDeviceClock(toClock(b, format)).diff(fromDeviceClock(toClock(a, format))),

  isSameOrBefore(a?: DateValue, b?: DateValue, unit = 'day'): boolean {
    if (!isUnit(unit)) {
      console.warn(`The unit ${unit} is not allowed. The allowed units are: ${UNITS.join(',')}`);
      return TimeHelper.isSameOrBefore(a, b);
    }
    return toClock(a).startOf(unit).valueOf() <= toClock(b).valueOf();
  },

  addingTime: (date?: DateValue, amount = 1, unit: ManipulateType = 'day'): string =>
    show(toClock(date).add(amount, unit), mysqldate),

  /** One day with its two times, or two dates. */
  formatSessionDate(start: DateValue, end: DateValue): string {
    if (!isSameDay(start, end)) {
      return t('session_dates', { sessionStartDate: formatDate(start), sessionEndDate: formatDate(end) });
    }
    return t('session_date_time', {
      sessionDate: formatDate(start, dayFormat()),
      sessionStartTime: formatDate(start, timeFormat()),
      sessionEndTime: formatDate(end, timeFormat()),
    });
  },

  timeToHoursMinsSecs,
  timeToHoursMinsSecsStr,
  clockFormatTime,
  clockSecondFormatTime,
  ISODurationToCentisec,
  convertToMs,
};
