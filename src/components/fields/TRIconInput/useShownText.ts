import { useState } from 'react';

/** The text of a field: what is typed, until the owner gives another value. */
export function useShownText(value: string | undefined, defaultValue: string): [string, (text: string) => void] {
  const [text, setText] = useState(value ?? defaultValue);
  const [followed, setFollowed] = useState(value);

  if (value !== followed) {
    setFollowed(value);
    if (value !== undefined) setText(value);
  }
  return [text, setText];
}
