import type { PropsWithChildren } from 'react';

/** Turns what is inside halfway round in a second, over and over. */
export type TurningProps = PropsWithChildren;

/** Milliseconds. */
export const HALF_TURN = 1000;
