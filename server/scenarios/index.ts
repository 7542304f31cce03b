import { day } from './day';
import { large } from './large';
import { standard } from './standard';
import { talks } from './talks';
import type { DemoData } from './types';

/** What the companies of a platform know and have. Every start and every reset takes a copy of its own. */
export const SCENARIOS: Record<string, () => DemoData> = { standard, day, large, talks };
