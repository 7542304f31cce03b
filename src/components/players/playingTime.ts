import { Milliseconds, timeToHoursMinsSecsStr } from '@/utils/durations';

/** "03:07". Hours are left out. */
export const getMinutesSecondsFromMilliseconds = (time = 0): string => timeToHoursMinsSecsStr(time / 1000, false);

/** "03:07", and from an hour on "01:03:07". */
export const toPlayingTime = (time: number): string =>
  time < Milliseconds.hour ? getMinutesSecondsFromMilliseconds(time) : timeToHoursMinsSecsStr(time / 1000);
