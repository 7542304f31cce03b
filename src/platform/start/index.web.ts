import 'expo';
import { AppRegistry } from 'react-native';
import type { Start } from './types';

export const start: Start = (name, root) => {
  AppRegistry.registerComponent(name, () => root);
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
};
