export interface RingProps {
  /** Percent. The arc glides there. */
  value: number;
  /** Where it begins each time. By default it goes on from where it is. */
  from?: number;
  /** Milliseconds. With 0 the arc is there at once. */
  duration?: number;
  size: number;
  strokeWidth: number;
  backgroundColor: string;
  progressColor: string;
  /** Hears what to show while the arc moves: whole numbers, and in the end the very value. */
  onMove?: (shown: number) => void;
}

/** Milliseconds. */
export const DURATION = 1000;
