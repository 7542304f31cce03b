import { ScrollView } from 'react-native';
import type { FieldScrollView as Contract } from './types';

// Browsers bring a field into view by themselves.
export const FieldScrollView: Contract = ScrollView;
