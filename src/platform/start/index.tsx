import 'expo';
import { AppRegistry } from 'react-native';
import type { Start } from './types';

/** The system itself starts what is registered. */
export const start: Start = (name, root) => AppRegistry.registerComponent(name, () => root);
