import 'expo';
import { AppRegistry } from 'react-native';
import type { Start } from './types';

/** What the systems start by themselves. */
const STARTED = 'main';

export const start: Start = (name, root) => {
  for (const key of [STARTED, name]) AppRegistry.registerComponent(key, () => root);
};
