import { type Ref, useCallback, useLayoutEffect, useRef } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import type * as Contract from './types';

/**
 * Fields of these types are judged and altered by the browser: a user name is no valid address, blanks at the ends are
 * cut off, Escape empties a search. So they are plain fields, and only the phone's keyboard learns of it.
 */
const KEYBOARDS: Partial<Record<string, string>> = {
  'email-address': 'email',
  email: 'email',
  url: 'url',
  'web-search': 'search',
  search: 'search',
};

export const TextEntry: Contract.TextEntry = ({
  ref,
  keyboardType,
  inputMode,
  selectTextOnFocus,
  onFocus,
  onBlur,
  style,
  'aria-labelledby': labelledBy,
  ...props
}) => {
  const isPageLeft = useRef(false);
  const entry = useRef<TextInput>(null);
  const keyboard = KEYBOARDS[inputMode ?? keyboardType ?? ''];

  const setField = useCallback(
    (field: TextInput | null) => {
      const element: unknown = field;
      if (keyboard && element instanceof HTMLElement) element.inputMode = keyboard;
      entry.current = field;
      give(ref, field);
    },
    [ref, keyboard],
  );

  // The text is another one after any render.
  useLayoutEffect(() =>
    isUnknown && 'fieldSizing' in StyleSheet.flatten([style]) ? growWithText(entry.current) : undefined,
  );

  const enter: TextInputProps['onFocus'] = (event) => {
    onFocus?.(event);
    // Back from another tab the focus comes again: a text selected then would be replaced by the next key.
    if (selectTextOnFocus && !isPageLeft.current) selectText(event.target);
  };
  const leave: TextInputProps['onBlur'] = (event) => {
    const field: unknown = event.target;
    isPageLeft.current = document.activeElement === field;
    onBlur?.(event);
  };

  return (
    <>
      <style href="text-fields" precedence="default">
        {RULES}
      </style>
      <TextInput
        {...props}
        {...(!keyboard && { keyboardType, inputMode })}
        // The label's own text is in capitals, which some screen readers spell.
        aria-labelledby={props['aria-label'] ? undefined : labelledBy}
        ref={setField}
        onBlur={leave}
        onFocus={enter}
        style={[styles.field, style]}
      />
    </>
  );
};

const RULES = [
  // What a password manager filled in keeps the field's colours: theirs would show as a box inside the pill.
  'input:autofill { transition: background-color 0s 99999s, color 0s 99999s }',
  // An empty field reads from the left: the three dots of an Arabic placeholder would stand before it.
  '::placeholder { unicode-bidi: plaintext }',
].join('\n');

function give(ref: Ref<TextInput> | undefined, field: TextInput | null): void {
  if (typeof ref === 'function') ref(field);
  else if (ref) ref.current = field;
}

/**
 * Once the press is over that gave the focus, since it also places the caret. The toolkit does so too, but whoever is
 * typing by then would lose the first letters.
 */
function selectText(field: unknown): void {
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return;
  const { value } = field;
  setTimeout(() => {
    if (document.activeElement === field && field.value === value) field.select();
  });
}

export const LeftToRight: Contract.LeftToRight = (props) => <View {...props} {...leftToRight} />;
const leftToRight: object = { dir: 'ltr' };

export const KeepsFocus: Contract.KeepsFocus = (props) => <View {...props} {...keepsFocus} />;
const keepsFocus: object = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

export const handOverFocus: Contract.HandOverFocus = (button, field) => {
  const element: unknown = button.current;
  if (element instanceof HTMLElement && element.contains(document.activeElement)) field.current?.focus();
};

export const keepTyping: Contract.KeepTyping = handOverFocus;

// The browser's button comes as a key that nobody has pressed in the field.
export const endsTyping: Contract.EndsTyping = (press) => press instanceof Event && press.target !== document;

export const belowField: Contract.BelowField = { position: 'absolute', top: '100%', start: 0, end: 0 };

export const showOpened: Contract.ShowOpened = (view: unknown) => {
  if (!(view instanceof HTMLElement)) return false;
  const { top } = view.getBoundingClientRect();
  view.scrollIntoView({ block: 'nearest' });
  return view.getBoundingClientRect().top !== top;
};

function findScroller(element: HTMLElement): HTMLElement | null {
  const { parentElement: parent } = element;
  return !parent || getComputedStyle(parent).overflowY === 'auto' ? parent : findScroller(parent);
}

export const keepRoom: Contract.KeepRoom = (view: unknown) => {
  const scroller = view instanceof HTMLElement ? findScroller(view) : null;
  const content = scroller?.firstElementChild;
  if (!scroller || !(content instanceof HTMLElement)) return;
  let room = Number.POSITIVE_INFINITY;
  const fitRoom = () => {
    // Beyond the content, which may become shorter.
    room = Math.max(0, Math.min(room, scroller.scrollTop + scroller.clientHeight - content.clientHeight));
    content.style.borderBottom = `${room}px solid transparent`;
  };
  fitRoom();
  // It goes as the learner scrolls back.
  scroller.onscroll = fitRoom;
};

export const growing: Contract.Growing = { fieldSizing: 'content' };

const isUnknown = globalThis.CSS?.supports('field-sizing', 'content') === false;

/** The same for browsers that do not know it yet. The result ends that. */
function growWithText(field: unknown): (() => void) | undefined {
  if (!(field instanceof HTMLElement)) return undefined;
  const fitText = () => {
    // What lies around would scroll if it had more room meanwhile, and a scroll bar would take some from the text.
    Object.assign(field.style, { height: '0', marginBottom: `${field.offsetHeight}px`, overflow: 'hidden' });
    Object.assign(field.style, { height: `${field.scrollHeight}px`, marginBottom: '', overflow: '' });
  };
  // Measuring lays the page out. While it still changes, a list above would lose its end. And the browser complains about
  // an observer that changes at once what it observes.
  const fitSoon = () => requestAnimationFrame(fitText);
  fitSoon();
  const observer = new ResizeObserver(fitSoon);
  observer.observe(field);
  return () => observer.disconnect();
}

const field: object = {
  minWidth: 0,
  // Focus shows in the field's border. The browser's ring would be a box inside the pill.
  outlineStyle: 'none',
  // An empty field would start at the left, whatever the language.
  textAlign: 'start',
};
const styles = StyleSheet.create({ field });
