import { useEffect, useState } from 'react';
import { fromZone, isZone } from '@/utils/clockTime';
import { Milliseconds } from '@/utils/durations';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';

/** The digits of a clock, and where that clock hangs. */
export interface Deadline {
  deadline?: string | null;
  deadlineTimezone?: string | null;
}

const getDeviceZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Without a zone of its own a deadline is read by the learner's clocks. */
const findZone = ({ deadlineTimezone }: Deadline, userTimezone: string): string =>
  [deadlineTimezone, userTimezone].find(isZone) ?? getDeviceZone();

/** As the learner's clocks show it. Empty where there is none. */
export const showDeadline = (deadline: Deadline, userTimezone: string, format?: string): string =>
  TimeHelper.formatTimeZonedDate(deadline.deadline, findZone(deadline, userTimezone), userTimezone, format);

/** `sentDate` is what the learner's clocks showed. A file that came right at the deadline is late. */
export const isFileOnTime = (sentDate: string, deadline: Deadline, userTimezone: string): boolean =>
  sentDate < showDeadline(deadline, userTimezone, GlobalDateFormats.mysql);

const toMinute = (moment: number): number => Math.floor(moment / Milliseconds.minute) * Milliseconds.minute;

/** Milliseconds from this minute to that of the deadline. */
function getTimeLeft({ deadline, ...place }: Deadline, userTimezone: string): number {
  if (!deadline) return Number.POSITIVE_INFINITY;
  const moment = fromZone(deadline, findZone(place, userTimezone)).valueOf();
  return toMinute(moment) - toMinute(Date.now());
}

/** Turns false by itself when the deadline passes within the next hour, and never true again. */
export function useIsOnTime({ deadline, deadlineTimezone }: Deadline, userTimezone: string): boolean {
  const [isOnTime, setOnTime] = useState(() => !(getTimeLeft({ deadline, deadlineTimezone }, userTimezone) < 0));

  useEffect(() => {
    const timeLeft = getTimeLeft({ deadline, deadlineTimezone }, userTimezone);
    if (!(timeLeft < Milliseconds.hour)) return;
    const timer = setTimeout(() => setOnTime(false), timeLeft);
    return () => clearTimeout(timer);
  }, [deadline, deadlineTimezone, userTimezone]);

  return isOnTime;
}
