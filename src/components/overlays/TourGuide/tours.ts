import { findTopWindow, layers } from '@/components/overlays/Layers/layers';
import { createValue } from '@/utils/value';
import { createEmitter, type TourEmitter } from './emitter';
import { getFirstStep, getLastStep, getNextStep, getPrevStep, type Steps } from './steps';
import type { TourEnd, TourStep } from './types';

/** The tour of zones and controllers that name none. */
export const DEFAULT_TOUR = '_default';

/** So many frames a start waits for its zone. */
const LONGEST_WAIT = 120;

type ByTour<Value> = Readonly<Record<string, Value | undefined>>;

/** Where a tour stands. First and last are as they were when it got there. */
interface Standing {
  step: TourStep | TourEnd;
  isFirstStep: boolean;
  isLastStep: boolean;
}

export interface ToursState {
  /** The one tour that shows, if it is visible, and that `stop` ends. */
  activeTour: string;
  steps: ByTour<Steps>;
  standing: ByTour<Standing>;
  isVisible: ByTour<boolean>;
  /** The id of the window in which the last tour was started. Nothing on a page. */
  windowId?: string;
  canStart: ByTour<boolean>;
  /** Each from its first zone on. */
  eventEmitter: ByTour<TourEmitter>;
}

/** All tours of the app. */
export function createTours() {
  const { get, set, subscribe } = createValue<ToursState>({
    activeTour: DEFAULT_TOUR,
    steps: { [DEFAULT_TOUR]: {} },
    standing: {},
    isVisible: { [DEFAULT_TOUR]: false },
    canStart: { [DEFAULT_TOUR]: false },
    eventEmitter: { [DEFAULT_TOUR]: createEmitter() },
  });
  let stopReason: string | undefined;
  let failedStarts = 0;

  const change = (changed: Partial<ToursState>): void => set({ ...get(), ...changed });

  const getSteps = (tourKey: string): Steps => get().steps[tourKey] ?? {};

  function goTo(tourKey: string, step: TourStep | TourEnd | undefined): void {
    const steps = getSteps(tourKey);
    const standing = step && {
      step,
      isFirstStep: step === getFirstStep(steps),
      isLastStep: step === getLastStep(steps),
    };
    change({ standing: { ...get().standing, [tourKey]: standing } });
    get().eventEmitter[tourKey]?.emit('stepChange', step);
  }

  function setVisible(tourKey: string, isVisible: boolean): void {
    change({ isVisible: { ...get().isVisible, [tourKey]: isVisible } });
    const { activeTour, eventEmitter } = get();
    if (get().isVisible[activeTour] === false) eventEmitter[activeTour]?.emit('stop', stopReason);
  }

  function start(tourKey: string, stepName?: string, windowId = findTopWindow(layers.get())?.id): void {
    if (failedStarts > LONGEST_WAIT) {
      failedStarts = 0;
      return;
    }
    const steps = getSteps(tourKey);
    const step = stepName === undefined ? getFirstStep(steps) : steps[stepName];
    if (!step) {
      failedStarts += 1;
      requestAnimationFrame(() => start(tourKey, stepName, windowId));
      return;
    }
    const { eventEmitter } = get();
    eventEmitter[tourKey]?.emit('start', undefined);
    eventEmitter[DEFAULT_TOUR]?.emit('start', { tourKey });
    change({ windowId });
    goTo(tourKey, step);
    setVisible(tourKey, true);
    failedStarts = 0;
  }

  function stop(reason?: string): void {
    const { activeTour } = get();
    stopReason = reason;
    goTo(activeTour, undefined);
    setVisible(activeTour, false);
  }

  return {
    get,
    subscribe,
    start,
    stop,

    getCurrentStep: (tourKey: string) => get().standing[tourKey]?.step,

    setTourKey(tourKey: string): void {
      if (tourKey !== get().activeTour) change({ activeTour: tourKey });
    },

    registerStep(tourKey: string, step: TourStep): void {
      const { steps, standing: standings, eventEmitter } = get();
      const standing = standings[tourKey];
      change({
        steps: { ...steps, [tourKey]: { ...getSteps(tourKey), [step.name]: step } },
        // A zone that was made anew takes the place of its former self.
        standing: standing?.step.name === step.name ? { ...standings, [tourKey]: { ...standing, step } } : standings,
        // The same record for further zones: a new one draws all screens with tours again.
        eventEmitter: eventEmitter[tourKey] ? eventEmitter : { ...eventEmitter, [tourKey]: createEmitter() },
      });
    },
    unregisterStep(tourKey: string, name: string): void {
      const { [name]: _gone, ...others } = getSteps(tourKey);
      const { steps } = get();
      if (steps[tourKey]) change({ steps: { ...steps, [tourKey]: others } });
    },

    next(): void {
      const { activeTour, standing } = get();
      const current = standing[activeTour]?.step;
      if (!current) return;
      const following = getNextStep(getSteps(activeTour), current);
      if (following === current) {
        goTo(activeTour, { order: current.order + 1 });
        setVisible(activeTour, false);
      } else {
        goTo(activeTour, following);
      }
    },
    previous(): void {
      const { activeTour, standing } = get();
      const current = standing[activeTour]?.step;
      const former = current && getPrevStep(getSteps(activeTour), current);
      if (former) goTo(activeTour, former);
    },

    /**
     * To be called with the steps whenever they have changed. Tells the active tour whether it can start, and only
     * that one.
     */
    updateCanStart(steps: ToursState['steps']): boolean {
      const { activeTour, canStart } = get();
      const activeSteps = steps[activeTour];
      if (!activeSteps) return false;
      const hasSteps = Object.keys(activeSteps).length > 0;
      if (canStart[activeTour] !== hasSteps) change({ canStart: { ...canStart, [activeTour]: hasSteps } });
      return hasSteps;
    },
  };
}

export type Tours = ReturnType<typeof createTours>;
