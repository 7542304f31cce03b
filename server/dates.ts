import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';
import type { User } from './scenarios/types';

dayjs.extend(utc);
dayjs.extend(timezone);

const WRITTEN = 'YYYY-MM-DD HH:mm:ss';

/** "2026-03-05 09:00:00" by the clocks of this machine, or by UTC. */
export function fromToday(days: number, time: string, isUtc = false): string {
  const local = `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${time}`;
  return isUtc ? toUtc(local) : local;
}

/** When the demo's story was written. */
const WRITTEN_ON = '2026-03-07';

/** What happened in that story on a day has happened as many days ago, whenever it is read. */
export const inStory = (date: string): string =>
  dayjs.utc(date).add(dayjs().startOf('day').diff(WRITTEN_ON, 'day'), 'day').format(WRITTEN);

/** The same of this moment, by the clocks of this machine. */
export const now = (): string => dayjs().format(WRITTEN);

const toUtc = (local: string): string => clockIn('UTC', dayjs(local).valueOf());

/** "2026-03-05 09:00:00" by the clocks of a zone: now, or at another moment. */
export const clockIn = (zone: string, moment = Date.now()): string =>
  new Date(moment).toLocaleString('sv-SE', { timeZone: zone });

/** As the clocks of the user show it. What people write is kept by UTC. */
export const dateFor = ({ profile }: User, date: string): string =>
  clockIn(profile.timezone, Date.parse(`${date.replace(' ', 'T')}Z`));

/** Where classroom sessions are held, whatever this machine's clocks say. */
const PARIS = 'Europe/Paris';

/** By the clocks of Paris: so many days from today, and minutes after that time. */
export const inParis = (days: number, time: string, minutes = 0): string =>
  dayjs
    .utc(`${clockIn(PARIS).slice(0, 10)} ${time}`)
    .add(days, 'day')
    .add(minutes, 'minute')
    .format(WRITTEN);

/** What the clocks of Paris show, as those of UTC do. */
export const parisToUtc = (written: string): string => dayjs.tz(written, PARIS).utc().format(WRITTEN);
