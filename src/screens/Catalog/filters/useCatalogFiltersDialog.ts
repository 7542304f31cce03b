import { useState } from 'react';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { useKeyboard } from '@/platform/keyboard';
import { EVENTS } from '@/services/EventBus';

/** Whether the filters are shown. A button outside of the list asks for them by an event. */
export function useCatalogFiltersDialog() {
  const { closeKeyboard } = useKeyboard();
  const [isOpen, setOpen] = useState(false);
  useAppEvent(EVENTS.TOGGLE_CATALOG_DIALOG, () => {
    closeKeyboard();
    setOpen(!isOpen);
  });
  return {
    isOpen,
    open: () => setOpen(true),
    close: () => {
      closeKeyboard();
      setOpen(false);
    },
  };
}
