import type { Slugs } from './constants';

export type Slug = (typeof Slugs)[keyof typeof Slugs];

export interface FeatureFlag {
  active: boolean;
  /** Absent while the flag is not active. */
  value?: unknown;
  /** Whether the first answer is still to come. */
  loading: boolean;
  error?: Error;
}
