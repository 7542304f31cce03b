import type { Task } from 'redux-saga';
import { cancel } from 'typed-redux-saga';

export function* canceTask(task: Task) {
  yield* cancel(task);
}

/** Cancels every task that is in the list now; the list itself may change meanwhile. */
export function* cancelTasks(tasks: Task[]) {
  yield* cancel([...tasks]);
}
