import type { ReactNode } from 'react';

/** A device draws its alerts above the whole app. */
export const AboveAlerts = ({ children }: { children: ReactNode }) => children;
