import type { Followed } from '@/utils/value';

/**
 * Whether the device says that it is connected. Absent until the first reading is there or its time has passed; from then
 * on unknown counts as offline.
 */
export type DeviceNetwork = Followed<boolean | undefined>;

/** Finds out whether the platform answers. Ends after some seconds, and never fails. */
export type Question = () => Promise<boolean>;

/** Whether the app is online: the device is connected, and the platform is not out of reach. Absent as above. */
export interface Network extends Followed<boolean | undefined> {
  /** A call has waited in vain. As long as somebody follows the network, the question is put until it is answered. */
  doubt(question: Question): void;
  /** The platform has answered, or nobody needs it any more. */
  trust(): void;
  /** For what fills the line: as long as the work lasts, silence proves nothing. */
  fillLine<Result>(work: Promise<Result>): Promise<Result>;
}
