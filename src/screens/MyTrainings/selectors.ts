import { trainingsGenerator } from '@/modules/trainings/listSelectors';

/** The cards of each list. Every screen that shows it reads the same ones. */
export const cardsSelectors = {
  not_started: trainingsGenerator('not_started'),
  in_progress: trainingsGenerator('in_progress'),
  finished: trainingsGenerator('finished'),
};
