import dayjs from 'dayjs';

/** "2026-03-05 09:00:00" by the clocks of this machine, or by UTC. */
export function fromToday(days: number, time: string, isUtc = false): string {
  const local = `${dayjs().add(days, 'day').format('YYYY-MM-DD')} ${time}`;
  return isUtc ? toUtc(local) : local;
}

export const toUtc = (local: string): string => dayjs(local).toISOString().slice(0, 19).replace('T', ' ');

/** "2026-03-05 09:00:00" by the clocks of a zone: now, or at another moment. */
export const clockIn = (zone: string, moment = Date.now()): string =>
  new Date(moment).toLocaleString('sv-SE', { timeZone: zone });
