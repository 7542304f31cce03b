import type { Span } from './types';

/** Stands for a span where nothing is traced. */
export const IDLE_SPAN: Span = {
  setStatus: () => undefined,
  setAttribute: () => undefined,
  end: () => undefined,
};
