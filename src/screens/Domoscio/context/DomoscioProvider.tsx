import type { Action } from '@reduxjs/toolkit';
import { createContext, type ReactNode, useContext, useReducer } from 'react';
import { doNothing } from '@/utils/doNothing';
import { domoscioReducer, INITIAL_STATE } from './reducer';

const DomoscioContext = createContext(INITIAL_STATE);
const DomoscioDispatchContext = createContext<(action: Action) => void>(doNothing);

/** What the memorisation screens share, for as long as the learner is there. */
export function DomoscioProvider({ children }: { children: ReactNode }) {
  const [state, dispatch] = useReducer(domoscioReducer, INITIAL_STATE);
  return (
    <DomoscioContext value={state}>
      <DomoscioDispatchContext value={dispatch}>{children}</DomoscioDispatchContext>
    </DomoscioContext>
  );
}

export const useDomoscio = () => useContext(DomoscioContext);
export const useDomoscioDispatch = () => useContext(DomoscioDispatchContext);
