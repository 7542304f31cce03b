/** Whether there is work that the device has no room for. It is gone when the app ends before the platform has it. */
export const OUTBOX_SAVING_ERROR = 'OUTBOX_SAVING_ERROR';
