import type { ReactNode } from 'react';

/** One way to show a component. Its function runs at each drawing and may read knobs. */
export interface Variant {
  name: string;
  /** Shown in the notes panel. */
  notes?: string;
  render: () => ReactNode;
}

/** The default export of a story file, and of a specimen page. */
export interface StoryGroup {
  name: string;
  /** Stands around each of the variants. */
  decorate?: (variant: ReactNode) => ReactNode;
  variants: Variant[];
}
