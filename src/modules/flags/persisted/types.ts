import type { UnknownAction } from '@reduxjs/toolkit';

export type FlagsPersistedState = Record<string, unknown>;

export type PersistedFlagAction = UnknownAction & { payload?: { value?: unknown } };
