import { AppState } from 'react-native';
import { visibility } from '@/platform/visibility';
import { joinSubscriptions, useValue } from '@/utils/value';
import { deviceNetwork } from './deviceNetwork';
import { createReach } from './reach';
import type { Network } from './types';

let followers = 0;
/** What fills the line at the moment. */
let fillers = 0;

const reach = createReach(() => deviceNetwork.get() === true && !visibility.isHidden() && fillers === 0);

/** Returns its end. */
function watchCircumstances(): () => void {
  const endWatch = deviceNetwork.subscribe(reach.reconsider);
  const view = AppState.addEventListener('change', reach.reconsider);
  return () => {
    endWatch();
    view.remove();
    reach.trust();
  };
}

let endWatch = () => {};

const subscribeToBoth = joinSubscriptions(deviceNetwork.subscribe, reach.isLost.subscribe);

export const network: Network = {
  get: () => deviceNetwork.get() && !reach.isLost.get(),

  subscribe(listener) {
    if (followers === 0) endWatch = watchCircumstances();
    followers += 1;
    const end = subscribeToBoth(listener);
    return () => {
      end();
      followers -= 1;
      if (followers === 0) endWatch();
    };
  },

  doubt(question) {
    if (followers > 0) reach.doubt(question);
  },

  trust: reach.trust,

  async fillLine(work) {
    const change = (difference: number) => {
      fillers += difference;
      reach.reconsider();
    };
    change(1);
    try {
      return await work;
    } finally {
      change(-1);
    }
  },
};

export const useIsOnline = (): boolean | undefined => useValue(network);
