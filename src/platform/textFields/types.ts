import type { ComponentType, Ref, RefObject } from 'react';
import type { HardwareBackPressEvent, TextInput, TextInputProps, View, ViewProps, ViewStyle } from 'react-native';

export interface TextEntryProps extends TextInputProps {
  ref?: Ref<TextInput>;
  'aria-invalid'?: boolean;
}

/** The system's text input. */
export type TextEntry = ComponentType<TextEntryProps>;

/** A view whose content reads from the left, however the app is laid out. */
export type LeftToRight = ComponentType<ViewProps>;

/** Stands around buttons of a field: a press on them leaves the keyboard open. */
export type KeepsFocus = ComponentType<ViewProps>;

/** For a button that goes away when it is pressed: if it has the focus, the field takes it over. */
export type HandOverFocus = (button: RefObject<View | null>, field: RefObject<TextInput | null>) => void;

/** For a press that chooses what a field offers: it may have closed the keyboard, and typing goes on. */
export type KeepTyping = HandOverFocus;

/** Whether this press of Back only leaves the field. A browser's own button leads back at once, Escape does not. */
export type EndsTyping = (press: HardwareBackPressEvent) => boolean;

/** The place of what a field offers. Devices scroll only what lies within its parent: it takes its own room there. */
export type BelowField = ViewStyle;

/** Scrolls to what a field has opened, where a browser has put it out of sight. Tells whether anything has moved. */
export type ShowOpened = (view: View | null) => boolean;

/** Called before that closes again: a browser would move all that is in view by the room that goes. */
export type KeepRoom = (view: View | null) => void;

/** The style by which a field of several lines is as high as its text. Devices need none. */
export type Growing = object;
