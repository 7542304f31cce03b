import { useEffect, useEffectEvent } from 'react';
import { EventBus, type EventCallback, type EventName } from '@/services/EventBus';

/** Hears a signal while the component is there. What is called knows the latest properties and state. */
export function useAppEvent<Name extends EventName>(name: Name, callback: EventCallback<Name>): void {
  const hear = useEffectEvent(callback);
  useEffect(() => {
    const subscription = EventBus.subscribe(name, (...data) => hear(...data));
    return () => EventBus.remove(subscription);
  }, [name]);
}
