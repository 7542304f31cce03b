import type { MODEL_FEEDBACK, MODEL_GENERAL, MODEL_PRODUCT_TOUR } from './constants';

export type Model = typeof MODEL_GENERAL | typeof MODEL_FEEDBACK | typeof MODEL_PRODUCT_TOUR;

/** How often something was done, by target and action. The platform gives some numbers as texts. */
export type Counters = Record<string, number | string>;

/** "viewed" of "product_tour_community". */
export interface DoneAction {
  target: string;
  action: string;
}

export interface SeenThing extends DoneAction {
  model: Model;
}

export type ActionHistory = Partial<Record<Model, Counters>>;

export interface GeneralState {
  /** Whether the learner may be asked for an opinion. */
  showFeedback: boolean;
  /** Label of the subtitles chosen last. */
  subtitle: string | null;
  actionhistory: ActionHistory;
}
