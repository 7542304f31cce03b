import { AppState } from 'react-native';
import type { Visibility } from './types';

const onHidden: Visibility['onHidden'] = (callback) => {
  const watch = AppState.addEventListener('change', (state) => {
    if (state !== 'active') callback();
  });
  return () => watch.remove();
};

export const visibility: Visibility = {
  isHidden: () => AppState.currentState === 'background' || AppState.currentState === 'inactive',
  onHidden,
  // Out of sight the app still runs, and writes at once what is stored then.
  beforeHidden: onHidden,
};
