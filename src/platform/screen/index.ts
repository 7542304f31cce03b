import { Dimensions } from 'react-native';
import type { Screen } from './types';

export const screen: Screen = { getSize: () => Dimensions.get('screen') };
