import { useEffect, useEffectEvent, useState } from 'react';
import { useKeyboard } from '@/platform/keyboard';
import { EVENTS, EventBus } from '@/services/EventBus';

/** Whether the filters are shown. A button outside of the list asks for them by an event. */
export function useFiltersDialog() {
  const { closeKeyboard } = useKeyboard();
  const [isOpen, setOpen] = useState(false);
  const toggle = useEffectEvent(() => {
    closeKeyboard();
    setOpen(!isOpen);
  });
  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.TOGGLE_CATALOG_DIALOG, () => toggle());
    return () => EventBus.remove(subscription);
  }, []);
  return {
    isOpen,
    open: () => setOpen(true),
    close: () => {
      closeKeyboard();
      setOpen(false);
    },
  };
}
