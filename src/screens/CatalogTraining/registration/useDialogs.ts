import { useLayoutEffect, useState } from 'react';

type DialogName = 'requirements' | 'options';
type SetDialog = (shown: DialogName | undefined) => void;

/** Those of the open pages, by course. */
const setters = new Map<number, SetDialog>();

/**
 * The dialog of a course that is open. What opens it may have been asked for by a page that was left since: then it
 * opens on the one that has come for the same course, if any.
 */
export function useDialogs(trainingId: number) {
  const [shown, setShown] = useState<DialogName>();

  useLayoutEffect(() => {
    setters.set(trainingId, setShown);
    return () => {
      if (setters.get(trainingId) === setShown) setters.delete(trainingId);
    };
  }, [trainingId]);

  const show = (name: DialogName) => (isShown: boolean) => setters.get(trainingId)?.(isShown ? name : undefined);
  return { shown, showRequirements: show('requirements'), showOptions: show('options') };
}
