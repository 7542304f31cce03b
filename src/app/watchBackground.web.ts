import { doNothing } from '@/utils/doNothing';

/** A browser has a worker for it: see public/push.js. */
export const watchBackground = doNothing;
