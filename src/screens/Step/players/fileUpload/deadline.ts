import { useByClock } from '@/components/hooks/useByClock';
import { fromZone, isZone } from '@/utils/clockTime';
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

function hasPassed({ deadline, ...place }: Deadline, userTimezone: string): boolean {
  return Boolean(deadline) && fromZone(deadline, findZone(place, userTimezone)).valueOf() <= Date.now();
}

/** Turns false by itself when the deadline passes, however long the page is open. */
export const useIsOnTime = (deadline: Deadline, userTimezone: string): boolean =>
  useByClock(() => !hasPassed(deadline, userTimezone));
