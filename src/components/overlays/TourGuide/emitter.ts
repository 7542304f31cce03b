/*
 * Hands the events of a tour to the handlers registered for their type, synchronously and in the
 * order of registration. `on` and `off` replace the lists instead of changing them, so a handler
 * that unsubscribes during `emit` does not disturb the loop that is calling it.
 */
import type { TourEvents } from './types';

type EventType = keyof TourEvents;
type Handler<Type extends EventType> = (data: TourEvents[Type]) => void;

export interface TourEmitter {
  on<Type extends EventType>(type: Type, handler: Handler<Type>): void;
  /** Without a handler it removes all of that type, and with "*" all there are: screens can share a tour. */
  off<Type extends EventType>(type: Type | '*', handler?: Handler<Type> | null): void;
  emit<Type extends EventType>(type: Type, data: TourEvents[Type]): void;
}

export function createEmitter(): TourEmitter {
  let handlers: { [Type in EventType]?: readonly Handler<Type>[] } = {};

  return {
    on(type, handler) {
      // A handler added twice is called twice, and one `off` removes both.
      handlers = { ...handlers, [type]: [...(handlers[type] ?? []), handler] };
    },
    off(type, handler) {
      if (type === '*') handlers = {};
      else handlers = { ...handlers, [type]: handler ? handlers[type]?.filter((other) => other !== handler) : [] };
    },
    emit(type, data) {
      for (const handler of handlers[type] ?? []) handler(data);
    },
  };
}
