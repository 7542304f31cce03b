import type { Persistor } from './savedState';
import type { AppStore } from './state';

/**
 * The one store for code outside screens. This file imports nothing that runs, so that whatever the store
 * is made of may import it in turn.
 */
let current: { store?: AppStore; persistor?: Persistor } = {};

/** Nothing before the root component has created the store. */
export const getStore = (): AppStore | undefined => current.store;

/** Nothing before the root component has created the store. */
export const getPersistor = (): Persistor | undefined => current.persistor;

export const setCurrent = (created: typeof current): void => {
  current = created;
};

let workflowsToCome: Promise<void> | undefined;

/** Settled once the workflows run whose code comes with the signed-in screens. Undefined where there are none to come. */
export const waitForWorkflows = (): Promise<void> | undefined => workflowsToCome;

export const setWorkflowsToCome = (started: Promise<void>): void => {
  workflowsToCome = started;
};

export type { FirstState, RootState } from './state';
