import { useState } from 'react';
import type { TextInputProps } from 'react-native';

type FocusProps = Pick<TextInputProps, 'onFocus' | 'onBlur'>;

/** Whether the field has the focus. The owner's own callbacks are called as well. */
export function useFocusState({ onFocus, onBlur }: FocusProps): [boolean, FocusProps] {
  const [isFocused, setFocused] = useState(false);
  const tracking: FocusProps = {
    onFocus: (event) => {
      setFocused(true);
      onFocus?.(event);
    },
    onBlur: (event) => {
      setFocused(false);
      onBlur?.(event);
    },
  };
  return [isFocused, tracking];
}
