import { useEffect, useState } from 'react';

/** Milliseconds that the learner waits for an answer when there is something to show without it. */
const PATIENCE = 2000;

/** True at first. A network that hangs hides what is on the device for no longer than that. */
export function useIsPatient(): boolean {
  const [isPatient, setPatient] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setPatient(false), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return isPatient;
}
