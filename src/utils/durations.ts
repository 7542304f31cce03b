import { t } from '@/i18n/i18n';

export const Milliseconds = { second: 1000, minute: 60000, hour: 3600000, day: 86400000 };

const twoDigits = (value: number): string => String(value).padStart(2, '0');

export function timeToHoursMinsSecs(value: number | string = 0) {
  const seconds = Math.trunc(Number.parseFloat(String(value)));
  return { hours: Math.floor(seconds / 3600), minutes: Math.floor(seconds / 60) % 60, seconds: seconds % 60 };
}

/** "01:02:05", or "02:05" without the hours. */
export function timeToHoursMinsSecsStr(value = 0, withHours = true): string {
  const { hours, minutes, seconds } = timeToHoursMinsSecs(Math.max(value || 0, 0));
  return (withHours ? [hours, minutes, seconds] : [minutes, seconds]).map(twoDigits).join(':');
}

/** "1h01", "1m30", "30 seconds", "-" for none: the two largest units at most. */
export function clockFormatTime(duration: number | null | undefined): string {
  const { hours, minutes, seconds } = timeToHoursMinsSecs((duration ?? 0) * 60);
  if (hours >= 1 && minutes >= 1) return t('time.hours_minutes', { hours, minutes: twoDigits(minutes) });
  if (hours >= 1) return t('time.n_hours', { count: hours, hours });
  if (minutes >= 1 && seconds) return t('time.minutes_seconds', { minutes, seconds: twoDigits(seconds) });
  if (minutes >= 1) return t('time.n_minutes', { count: minutes, minutes });
  if (seconds >= 1) return t('time.seconds', { count: seconds, seconds });
  return '-';
}

/** "01h02m05s" */
export function clockSecondFormatTime(value = 0): string {
  const [hours, minutes, seconds] = [value / 3600, (value / 60) % 60, value % 60].map(Math.floor).map(twoDigits);
  return `${hours}h${minutes}m${seconds}s`;
}

const ISO_DURATION = /^P(?:([\d.]+)Y)?(?:([\d.]+)M)?(?:([\d.]+)D)?(?:T(?:([\d.]+)H)?(?:([\d.]+)M)?(?:([\d.]+)S)?)?$/;

/** Centiseconds of a year of 365.25 days, its twelfth, a day, an hour and a minute. */
const CENTISECONDS = [3155760000, 262980000, 8640000, 360000, 6000];

/** 0 for a text that is no duration. */
export function ISODurationToCentisec(text: string): number {
  const [, ...parts] = ISO_DURATION.exec(text) ?? [];
  const seconds = Number.parseFloat(parts[5] ?? '0');
  return CENTISECONDS.reduce(
    (sum, unit, index) => sum + unit * Number.parseInt(parts[index] ?? '0', 10),
    Math.round(seconds * 100),
  );
}

/** Reads "H:M:S", the seconds with or without decimals. NaN for any other text. */
export function convertToMs(text: string): number {
  const [hours = '', minutes = '', seconds = ''] = text.split(':');
  return (
    Number.parseInt(hours, 10) * Milliseconds.hour +
    Number.parseInt(minutes, 10) * Milliseconds.minute +
    Number.parseFloat(seconds) * Milliseconds.second
  );
}
