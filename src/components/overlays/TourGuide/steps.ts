import type { TourStep } from './types';

/** The steps of one tour by their names. */
export type Steps = Readonly<Record<string, TourStep>>;

type Standing = Pick<TourStep, 'order'>;

/** On a tie the earlier one, as in `findHighest`. */
const findLowest = (steps: TourStep[]) =>
  steps.reduce<TourStep | undefined>(
    (lowest, step) => (lowest && lowest.order <= step.order ? lowest : step),
    undefined,
  );

const findHighest = (steps: TourStep[]) =>
  steps.reduce<TourStep | undefined>(
    (highest, step) => (highest && highest.order >= step.order ? highest : step),
    undefined,
  );

export const getFirstStep = (steps: Steps) => findLowest(Object.values(steps));

export const getLastStep = (steps: Steps) => findHighest(Object.values(steps));

export const getPrevStep = (steps: Steps, { order }: Standing) =>
  findHighest(Object.values(steps).filter((step) => step.order < order));

/** After the last step comes the given one itself. */
export const getNextStep = <Given extends Standing>(steps: Steps, given: Given) =>
  findLowest(Object.values(steps).filter((step) => step.order > given.order)) ?? given;
