import type { UnknownAction } from '@reduxjs/toolkit';
import type { FLAG_SUFFIXES } from './constants';

/** The slice drops every other name. */
export type FlagName = `${string}_${(typeof FLAG_SUFFIXES)[number]}${string}`;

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
