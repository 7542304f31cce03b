import type { UnknownAction } from '@reduxjs/toolkit';

export interface ActionMeta {
  /** Keep a copy of the action while offline. */
  queueIfOffline?: boolean;
  /** The action is a replay from the queue. */
  skipOptimist?: boolean;
}

export type QueuedAction = {
  type: string;
  payload: Record<string, unknown>;
  meta: ActionMeta;
};

/** An action as it reaches the queue: of any kind, marked or not. */
export type QueueableAction = UnknownAction & { payload?: Record<string, unknown>; meta?: ActionMeta };

export interface OfflineQueueState {
  /** Copies of marked actions dispatched while offline, oldest first. */
  queue: QueuedAction[];
  /** The queue's own view of the connection. */
  isOnline: boolean;
}
