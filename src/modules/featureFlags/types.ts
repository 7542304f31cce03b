import type { Slugs } from './constants';

export type Slug = (typeof Slugs)[keyof typeof Slugs];

export interface Evaluation {
  active: boolean;
  /** Absent while the flag is not active. */
  value?: unknown;
}

export interface FeatureFlag extends Evaluation {
  /** Whether the first answer is still to come. */
  loading: boolean;
  error?: unknown;
}
