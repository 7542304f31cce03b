import { createContext } from 'react';
import { DEFAULT_TOUR, type Tours, type ToursState } from './tours';

type Operations = Pick<Tours, 'registerStep' | 'unregisterStep' | 'getCurrentStep' | 'start' | 'stop' | 'setTourKey'>;

/** Without a provider there are no operations. */
export type TourGuide = Partial<Operations & Pick<ToursState, 'eventEmitter'>> & Pick<ToursState, 'canStart'>;

export const TourGuideContext = createContext<TourGuide>({ canStart: { [DEFAULT_TOUR]: false } });
