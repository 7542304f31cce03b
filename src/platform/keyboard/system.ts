import { Dimensions, Keyboard as SystemKeyboard } from 'react-native';
import type { Keyboard } from './types';

export const keyboard: Keyboard = {
  watch: (listener) => {
    const watches = [
      SystemKeyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
        if (endCoordinates) listener(Dimensions.get('window').height - endCoordinates.screenY);
      }),
      SystemKeyboard.addListener('keyboardDidHide', () => listener(undefined)),
    ];
    return () => {
      for (const watch of watches) watch.remove();
    };
  },
  close: () => SystemKeyboard.dismiss(),
};
