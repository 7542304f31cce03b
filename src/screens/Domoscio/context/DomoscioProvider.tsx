import type { Action } from '@reduxjs/toolkit';
import { createContext, type ReactNode, useContext, useEffect, useReducer } from 'react';
import { tabs } from '@/platform/tabs';
import { doNothing } from '@/utils/doNothing';
import { domoscioReducer, dropReview, INITIAL_STATE } from './reducer';

const DomoscioContext = createContext(INITIAL_STATE);
const DomoscioDispatchContext = createContext<(action: Action) => void>(doNothing);

const TOPIC = 'memorisation';

/** What was answered here is not asked for in other tabs. */
export const tellOfAnswer = (answer: ReturnType<typeof dropReview>): void => tabs.tell(TOPIC, answer);

/** What the memorisation screens share, for as long as the learner is there. */
export function DomoscioProvider({ children }: { children: ReactNode }) {
  const [state, dispatch] = useReducer(domoscioReducer, INITIAL_STATE);
  useEffect(() => tabs.listen(TOPIC, (answer) => dropReview.match(answer) && dispatch(answer)), []);
  return (
    <DomoscioContext value={state}>
      <DomoscioDispatchContext value={dispatch}>{children}</DomoscioDispatchContext>
    </DomoscioContext>
  );
}

export const useDomoscio = () => useContext(DomoscioContext);
export const useDomoscioDispatch = () => useContext(DomoscioDispatchContext);
