export interface TrackingState {
  /** How many reports of time did not arrive, by step. */
  failed?: Record<string, number>;
}
