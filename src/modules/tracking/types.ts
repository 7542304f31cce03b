export interface TrackingState {
  /** How many reports of time did not arrive, by step. */
  failed?: Record<string, number>;
  /** Steps that this run of the app has opened, or told the platform of. */
  opened?: Record<string, boolean>;
}
