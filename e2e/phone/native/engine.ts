import type { Machine } from '../machine';

type Work = (...args: unknown[]) => void;

interface Task {
  work: unknown;
}

const NORMAL_PRIORITY = 3;

/** Errors arrive at the toolkit's module for them, with their traces. */
const WARNING = 2;
/** What packages hold against one another. */
const NO_CONCERN = /NativeEventEmitter|InteractionManager/;

/** What every script finds, whatever the app is. */
export function createEngine({ setTimeout, setInterval, clearTimeout, now, log, errors }: Machine) {
  let drawings = 0;
  /** Each piece of drawing has a turn of its own, and may leave a rest for another one. */
  const plan = (task: Task): Task => {
    setTimeout(() => {
      if (typeof task.work !== 'function') return;
      drawings += 1;
      task.work = task.work(false);
      plan(task);
    });
    return task;
  };

  Object.assign(globalThis, {
    setTimeout: (work: Work, milliseconds?: number, ...args: unknown[]) =>
      setTimeout(() => work(...args), milliseconds),
    setInterval,
    clearTimeout,
    clearInterval: clearTimeout,
    requestAnimationFrame: (work: Work) => setTimeout(() => work(now()), 16),
    cancelAnimationFrame: clearTimeout,
    nativePerformanceNow: now,
    nativeRuntimeScheduler: {
      unstable_scheduleCallback: (_priority: number, work: Work) => plan({ work }),
      unstable_cancelCallback: (task: Task) => {
        task.work = undefined;
      },
      unstable_shouldYield: () => false,
      unstable_requestPaint: () => undefined,
      unstable_now: now,
      unstable_getCurrentPriorityLevel: () => NORMAL_PRIORITY,
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: NORMAL_PRIORITY,
      unstable_IdlePriority: 5,
    },
    HermesInternal: {
      hasPromise: () => true,
      enablePromiseRejectionTracker: () => undefined,
      getRuntimeProperties: () => ({}),
    },
    nativeLoggingHook: (text: string, level: number) => {
      log.push(text);
      if (level === WARNING && !NO_CONCERN.test(text)) errors.push(text);
    },
  });
  return { countDrawings: () => drawings };
}
