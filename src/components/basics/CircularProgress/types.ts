export interface RingProps {
  /** Percent. The arc glides there from where it is. */
  value: number;
  size: number;
  strokeWidth: number;
  backgroundColor: string;
  progressColor: string;
  /** Hears what to show while the arc moves: whole numbers, and in the end the very value. */
  onMove?: (shown: number) => void;
}

/** Milliseconds. */
export const DURATION = 1000;
