// The package's own component by its file: its index would bring all gestures onto the first page.
import GestureHandlerRootView from 'react-native-gesture-handler/lib/module/components/GestureHandlerRootView';
import type { GestureRoot as Contract } from './types';

export const GestureRoot: Contract = GestureHandlerRootView;
