export const ALLOWED_FLAGS = {
  CATALOG_HIDE_LONG_PRESS_TIP: 'PERSISTED_FLAG_CATALOG_HIDE_LONG_PRESS_TIP',
  COMMUNITY_HIDE_BOARD_SYSTEM_MESSAGE: 'PERSISTED_FLAG_COMMUNITY_HIDE_BOARD_SYSTEM_MESSAGE',
  /** Playback positions in milliseconds, by the ids of the company, the user and the step, joined by underscores. */
  STEP_VIDEO_PROGRESS: 'PERSISTED_FLAG_STEP_VIDEO_PROGRESS',
  /** Ids of the trainings whose message was dismissed, each with the value true. */
  TRAINING_HIDE_SEQUENTIAL_BOARD_SYSTEM_MESSAGE: 'PERSISTED_FLAG_TRAINING_HIDE_SEQUENTIAL_BOARD_SYSTEM_MESSAGE',
} as const;
