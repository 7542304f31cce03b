import type { ReactNode } from 'react';
import { createValue } from '@/utils/value';

/** What lies above the screens, from back to front. */
const LAYERS = ['sheets', 'dialogs', 'tour', 'toasts'] as const;

export type LayerName = (typeof LAYERS)[number];

export interface LayerEntry {
  id: string;
  layer: LayerName;
  content: ReactNode;
  /** A window covers what lies beneath it, and alone hears Escape and the back button. */
  onBack?: () => void;
  /** The window's name for screen readers. */
  label?: string;
  isHidden?: boolean;
}

const { get, set, subscribe } = createValue<readonly LayerEntry[]>([]);

const byLayer = (a: LayerEntry, b: LayerEntry) => LAYERS.indexOf(a.layer) - LAYERS.indexOf(b.layer);

/** One for the whole app: whoever asks for a window need not stand inside of anything. */
export const layers = {
  /** From back to front; within a layer the latest lies on top. */
  get,
  subscribe,

  /** Adds the entry, or changes it in its place. */
  show(entry: LayerEntry): void {
    const entries = get();
    const isNew = !entries.some(({ id }) => id === entry.id);
    const changed = isNew ? [...entries, entry] : entries.map((former) => (former.id === entry.id ? entry : former));
    set(changed.sort(byLayer));
  },
  remove(id: string): void {
    set(get().filter((entry) => entry.id !== id));
  },
};

/** The window that has the user's attention. */
export const findTopWindow = (all: readonly LayerEntry[]): LayerEntry | undefined =>
  all.findLast(({ onBack }) => onBack);
