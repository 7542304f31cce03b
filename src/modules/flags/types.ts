import type { UnknownAction } from '@reduxjs/toolkit';

/** What each flag holds is its writer's affair. */
export type FlagsState = Record<string, unknown>;

/** One entry of a complex flag; it lives as long as its `value` is true. */
export interface FlagEntry {
  value: boolean;
  [field: string]: unknown;
}

export type FlagAction = UnknownAction & {
  payload?: { value?: unknown; name?: string; data?: FlagEntry };
};
