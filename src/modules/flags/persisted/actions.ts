import { createAction } from '@reduxjs/toolkit';

export const resetAllFlags = createAction('RESET_FLAGS_PERSISTED');

export { storeFlag } from '@/modules/flags/actions';
