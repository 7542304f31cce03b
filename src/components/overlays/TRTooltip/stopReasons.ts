/** The user skipped the tour, and wants none of those that would follow it. */
export const DO_NOT_SHOW_OTHER_TOURS = 'do_not_show_other_tours';

/** The user saw the tour to its end. */
export const IS_LAST_STEP = 'is_last_step';

export type StopReason = typeof DO_NOT_SHOW_OTHER_TOURS | typeof IS_LAST_STEP;
