import { useEffect, useEffectEvent } from 'react';
import type { TourEmitter } from './emitter';
import type { TourEvents } from './types';

/** Hears of a tour by its controller's emitter, which is absent at first. */
export function useTourEvent<Type extends keyof TourEvents>(
  emitter: TourEmitter | undefined,
  type: Type,
  handler: (data: TourEvents[Type]) => void,
): void {
  const hear = useEffectEvent(handler);
  useEffect(() => {
    const listener = (data: TourEvents[Type]) => hear(data);
    emitter?.on(type, listener);
    return () => emitter?.off(type, listener);
  }, [emitter, type]);
}
