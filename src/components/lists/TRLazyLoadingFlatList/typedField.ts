import { createContext, useContext, useEffect, useState } from 'react';

/** The field of a list's header that somebody types in, by its testID. */
export const TypedField = createContext<{ current?: string } | undefined>(undefined);

/**
 * For a field: whether it begins with the focus. A device that is turned gets another list, and with it other fields:
 * whoever was typing goes on.
 */
export function useKeptFocus(testID: string, isFocused: boolean): boolean {
  const typed = useContext(TypedField);
  const [wasTypedIn] = useState(() => testID !== '' && typed?.current === testID);
  // A field that goes with its list does not lose the focus before.
  useEffect(() => {
    if (!typed) return;
    if (isFocused) typed.current = testID;
    else if (typed.current === testID) typed.current = undefined;
  }, [typed, testID, isFocused]);
  return wasTypedIn;
}
