/*
 * Derives the allowed flag names from the constants, while the state itself accepts any string as
 * key.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { ALLOWED_FLAGS } from './constants';

export type PersistedFlagName = (typeof ALLOWED_FLAGS)[keyof typeof ALLOWED_FLAGS];

export type FlagsPersistedState = Record<string, unknown>;

export type PersistedFlagAction = UnknownAction & { payload?: { value?: unknown } };
