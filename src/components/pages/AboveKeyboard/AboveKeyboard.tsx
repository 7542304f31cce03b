import { KeyboardAvoidingView } from 'react-native';
import type { AboveKeyboard as Contract } from './types';

export const AboveKeyboard: Contract = (props) => <KeyboardAvoidingView behavior="padding" {...props} />;
