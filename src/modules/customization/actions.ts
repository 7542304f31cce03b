/*
 * Defines the action that lays the given customization fields over the stored ones, and the one
 * that brings back the defaults.
 */
import { createAction } from '@reduxjs/toolkit';
import type { CustomizationState } from './types';

export const storeCustomizations = createAction(
  'customization/store-customization',
  (customizations: Partial<CustomizationState>) => ({ payload: { customizations } }),
);

export const clearCustomizations = createAction('customization/clear-customization', () => ({ payload: {} }));
