import type { ForkEffect } from 'redux-saga/effects';

/** The client waits for no action: features call it. */
export const apiSagas: ForkEffect[] = [];
