import { TextInput, View } from 'react-native';
import type * as Contract from './types';

/** Browsers take the number of lines for the least that a field shows, devices for the most. */
export const TextEntry: Contract.TextEntry = ({ numberOfLines: _, ...props }) => <TextInput {...props} />;

export const LeftToRight: Contract.LeftToRight = ({ style, ...props }) => (
  <View {...props} style={[style, { direction: 'ltr' }]} />
);

// Phones do both by themselves.
export const KeepsFocus: Contract.KeepsFocus = View;
export const handOverFocus: Contract.HandOverFocus = () => undefined;

export const endsTyping: Contract.EndsTyping = () => true;

export const belowField: Contract.BelowField = {};
export const showOpened: Contract.ShowOpened = () => false;
export const keepRoom: Contract.KeepRoom = () => undefined;

export const growing: Contract.Growing = {};

/** Milliseconds until such a press has closed the keyboard. */
const PRESS_DURATION = 250;

export const keepTyping: Contract.KeepTyping = (_, field) => {
  setTimeout(() => field.current?.focus(), PRESS_DURATION);
};
