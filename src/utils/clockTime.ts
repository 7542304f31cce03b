import dayjs, { type Dayjs } from 'dayjs';
import 'dayjs/locale/vi';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import utc from 'dayjs/plugin/utc';
import { i18n } from '@/i18n/i18n';

dayjs.extend(utc);
dayjs.extend(customParseFormat);
dayjs.extend(advancedFormat);

/** With its plugins. Taken from its own package, it can come before them. */
export { dayjs };

/** What a record may hold as its date. */
export type DateValue = Date | number | string | null | undefined;

/** Day, time and offset of an ISO 8601 text. The year 0 stands for no date, and the engine of phones would read it. */
const ISO_TEXT = /^(?!0000)(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d(?::\d\d(?:\.\d+)?)?)(Z|[+-]\d\d:?\d\d)?)?$/i;

/** A missing date means now. A text without an offset names no moment: its digits are read as UTC. */
function read(date: DateValue): { at: Date; isMoment: boolean } {
  if (date === null || date === undefined || date === '') return { at: new Date(), isMoment: true };
  if (typeof date !== 'string') return { at: new Date(date), isMoment: true };
  const [, day, time = '00:00', offset] = ISO_TEXT.exec(date) ?? [];
  const at = new Date(day ? `${day}T${time}${offset ?? 'Z'}` : Number.NaN);
  return { at, isMoment: Boolean(offset) };
}

/**
 * The digits that a clock shows, held as if they were UTC. So they stay as they are on every device, also in
 * the hour that a clock change skips. A moment is read from the device's clock.
 */
export function toClock(date: DateValue, format?: string): Dayjs {
  if (format && typeof date === 'string') {
    const clock = dayjs.utc(date, format, true);
    if (clock.isValid()) return clock;
  }
  const { at, isMoment } = read(date);
  return isMoment ? dayjs(at).utc(true) : dayjs.utc(at);
}

/** Digits without an offset are read as UTC. */
export const fromUtc = (date: DateValue): Dayjs => dayjs(read(date).at);

/** Digits without an offset are read from the clocks of the zone. */
export function fromZone(date: DateValue, zone: string): Dayjs {
  const { at, isMoment } = read(date);
  const shift = (moment: Dayjs) => dayjs(at).subtract(toZoneClock(moment, zone).diff(moment));
  // The first step may stand on the other side of a clock change.
  return isMoment ? dayjs(at) : shift(shift(dayjs(at)));
}

/** The moment at which the device's clock shows these digits. */
export const fromDeviceClock = (clock: Dayjs): Dayjs => dayjs(toDigits(clock));

const toDigits = (clock: Dayjs): string => clock.format('YYYY-MM-DDTHH:mm:ss.SSS');

const DIGITS = { year: 'numeric', month: '2-digit', day: '2-digit', hour: '2-digit', minute: '2-digit' } as const;

/** What the clocks of the zone show. The library would ask for the parts of a date, and iPhones mix them up. */
export function toZoneClock(moment: Dayjs, zone: string): Dayjs {
  const format = new Intl.DateTimeFormat('en-US', { ...DIGITS, hour12: false, timeZone: zone });
  const digits = moment.isValid() ? format.format(moment.toDate()).match(/\d+/g) : null;
  const [month = 0, day, year = Number.NaN, hour = 0, minute] = (digits ?? []).map(Number);
  // Some write midnight as 24.
  return dayjs.utc(Date.UTC(year, month - 1, day, hour % 24, minute, moment.second(), moment.millisecond()));
}

/** Zones get new names now and then, and a device that does not know one throws. */
export function isZone(name: string | null | undefined): name is string {
  if (!name) return false;
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone: name }));
  } catch {
    return false;
  }
}

/** An unreadable date shows as the empty text. Vietnamese dates alone name their months: all others have only digits. */
export const show = (date: Dayjs, format: string): string =>
  date.isValid() ? date.locale(i18n.locale).format(format) : '';
