const DAY = 86_400_000;

/** In milliseconds since the day began by UTC: negative before. */
const getAge = (date: string): number => Date.now() - Date.parse(date.split('T')[0] ?? '');

/** How many days are left until that day, by UTC. No number for a text that is no date. */
export function dayBetween(date: string): number {
  const age = getAge(date);
  return age > 0 ? 0 : Math.ceil(-age / DAY);
}

/** How many days are left of the seven that begin with that day. */
export function dayLeft(date: string): number {
  const age = getAge(date);
  return age < 0 ? 0 : 8 - Math.ceil(age / DAY);
}

/** By the calendar of the device. */
export const sameOrPreviousDay = (a: Date, b: Date): boolean => a <= b || a.toDateString() === b.toDateString();
