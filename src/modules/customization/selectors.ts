import { createSelector } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { buildValues } from '@/config/buildValues';
import { subdomainSelector } from '@/modules/authentication/selectors/session';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import type { FirstState } from '@/store/current';
import { lightenColor, toHexColor } from '@/theme/colors';
import { INITIAL_STATE } from './reducer';
import type { CustomizationState } from './types';

/** Companies for which the customization never applies. */
export const isNordaviaSelector = (state: FirstState): boolean =>
  buildValues.nordaviaSubdomains.includes(subdomainSelector(state) ?? '');

/** The customization in force. A module that it switches on still needs the company's own setting. */
export const customizationSelectorFormatted = createSelector(
  (state: FirstState) => state.customization,
  settingGenerator('catalog', 'activated_catalog'),
  settingGenerator('communication', 'communityboard'),
  isNordaviaSelector,
  (customization, hasCatalog, hasCommunity, isNordavia): CustomizationState => {
    const isAllowed = (setting: unknown, own: boolean) => Boolean(setting) && (!customization.activated || own);
    return {
      ...(customization.activated && !isNordavia ? customization : INITIAL_STATE),
      catalogActivated: isAllowed(hasCatalog, customization.catalogActivated),
      communityActivated: isAllowed(hasCommunity, customization.communityActivated),
    };
  },
);

const fieldSelector =
  <Field extends keyof CustomizationState>(field: Field) =>
  (state: FirstState): CustomizationState[Field] =>
    customizationSelectorFormatted(state)[field] ?? INITIAL_STATE[field];

const givenPrimaryColorSelector = fieldSelector('primaryColor');

/** As "#" and six digits, which the system's notifications understand as well. */
export const primaryColorSelector = (state: FirstState): string =>
  toHexColor(givenPrimaryColorSelector(state)) ?? INITIAL_STATE.primaryColor;

export const loginFontColorSelector = fieldSelector('loginFontColor');
export const useGradientSelector = fieldSelector('useGradient');
export const fontSelector = fieldSelector('font');

export const useCustomization = () => useSelector(customizationSelectorFormatted);

/** The company's colours, in a form that every drawing understands. */
const colorsSelector = createSelector(
  primaryColorSelector,
  loginFontColorSelector,
  useGradientSelector,
  (primary, fontColor, useGradient) => ({
    primary,
    primaryLight: lightenColor(primary, 5),
    useGradient,
    loginFontColor: toHexColor(fontColor) ?? INITIAL_STATE.loginFontColor,
  }),
);

export const useCustomizationColors = () => useSelector(colorsSelector);

/** One record for what every text asks: lists draw thousands of them. */
export const textColorsSelector = createSelector(
  colorsSelector,
  isNordaviaSelector,
  ({ primary }, isAlwaysDefault) => ({
    primary,
    isAlwaysDefault,
  }),
);
