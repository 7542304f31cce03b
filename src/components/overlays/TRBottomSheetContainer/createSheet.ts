import { createValue } from '@/utils/value';

/** "closed" is a panel that is drawn, but has gone below the edge. */
export type SheetState = 'hidden' | 'closed' | 'open';

interface SheetSettings {
  /** Otherwise the panel is first drawn closed, and moves a little later. */
  opensAtOnce: boolean;
  onChangeVisible: (isVisible: boolean) => void;
  /** Called once for each closing, when the panel starts to move. */
  onClosing: () => void;
}

// Milliseconds.
const MOVE_DELAY = 200;
const TURN_DELAY = 1000;

/** When a sheet is drawn, when its panel moves, and when it says so. Each command replaces what was still to come. */
export function createSheet({ opensAtOnce, onChangeVisible, onClosing }: SheetSettings) {
  const { get, set, subscribe } = createValue<SheetState>('hidden');
  let timer: ReturnType<typeof setTimeout> | undefined;

  function cancel(): void {
    clearTimeout(timer);
    timer = undefined;
  }

  function plan(delay: number, step: () => void): void {
    cancel();
    timer = setTimeout(() => {
      timer = undefined;
      step();
    }, delay);
  }

  function close(): void {
    if (get() !== 'open') return;
    cancel();
    set('closed');
    onClosing();
  }

  function hide(): void {
    if (get() === 'hidden') return;
    close();
    plan(MOVE_DELAY, () => {
      set('hidden');
      onChangeVisible(false);
    });
  }

  return {
    show(): void {
      if (get() === 'hidden') set(opensAtOnce ? 'open' : 'closed');
      plan(MOVE_DELAY, () => set('open'));
      onChangeVisible(true);
    },
    /** Closes the panel and takes it away. */
    hide,
    /** Only moves the panel: it stays drawn. */
    close,
    /** The screen was turned, and the panel may no longer fit. One that is about to open or to go does so. */
    turn(): void {
      if (get() === 'open' || !timer) plan(TURN_DELAY, hide);
    },
    get,
    subscribe,
    stop: cancel,
  };
}
