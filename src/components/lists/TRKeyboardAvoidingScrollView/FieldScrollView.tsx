import { KeyboardAwareScrollView, KeyboardProvider } from 'react-native-keyboard-controller';
import type { FieldScrollView as Contract } from './types';

export const FieldScrollView: Contract = (props) => (
  <KeyboardProvider preload={false}>
    <KeyboardAwareScrollView {...props} />
  </KeyboardProvider>
);
