/*
 * Holds the branding of the company together with the defaults that stand in for it. Storing
 * overwrites only the fields that the action brings, and clearing returns to the defaults.
 */
import { createReducer } from '@reduxjs/toolkit';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { defaultColors } from '@/theme/colors';
import { clearCustomizations, storeCustomizations } from './actions';
import type { CustomizationState } from './types';

/**
 * The formatter lays the platform's values over this record, and the selectors fall back on it, so
 * a new field needs a default here.
 */
export const INITIAL_STATE: CustomizationState = {
  activated: false,
  helpPopupActivated: false,
  catalogActivated: false,
  communityActivated: false,
  sprintActivated: false,
  customBackgroundActivated: false,
  customTitleActivated: false,
  customDashboardImageActivated: false,
  helpPopupMessage: '',
  customBackgroundType: '',
  customMessage: '',
  customTitle: '',
  primaryColor: WhiteLabelConfig.ui.colors.primary,
  useGradient: false,
  font: WhiteLabelConfig.ui.defaultFontFamily,
  loginButtonTitle: '',
  loginButtonUrl: '',
  loginFontColor: defaultColors.default.blue.secondary900,
  loginBackgroundColor: defaultColors.foundations.white,
  loginImageUrl: '',
  logoUrl: '',
  customDashboardImageMobileUrl: '',
  customDashboardImageTabletUrl: '',
  defaultCustomDashboardUrl: '',
};

/**
 * Storing changes the draft and returns nothing, clearing returns another state and leaves the
 * draft alone. Immer does not accept both in one case.
 */
export const customizationReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeCustomizations, (state, { payload }) => void Object.assign(state, payload.customizations))
    .addCase(clearCustomizations, () => INITIAL_STATE),
);
