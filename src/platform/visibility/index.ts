import { AppState } from 'react-native';
import type { Visibility } from './types';

export const visibility: Visibility = {
  isHidden: () => AppState.currentState === 'background' || AppState.currentState === 'inactive',

  onHidden: (callback) => {
    const watch = AppState.addEventListener('change', (state) => {
      if (state !== 'active') callback();
    });
    return () => watch.remove();
  },
};
