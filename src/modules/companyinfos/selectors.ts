import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import type { FirstState } from '@/store/current';
import type { CompanySettings } from './types';

export const settingsSelector = (state: FirstState) => state.companyinfos.settings;

export const lastFetchDateSelector = (state: FirstState) => state.companyinfos.lastFetchDate;

/** The setting, or without a key the whole section. Null when the company has switched it off. */
export function formatSetting(settings: CompanySettings | null | undefined, section: string, key?: string): unknown {
  const values = settings?.[section];
  if (!values || values.activated === false) return null;
  return key === undefined ? values : values[key] || null;
}

export const settingGenerator = (section: string, key?: string) => (state: FirstState) =>
  formatSetting(settingsSelector(state), section, key);

export function companyIdSelector(state: FirstState): number | undefined {
  const id = Number.parseInt(String(state.companyinfos.infos?.companyId), 10);
  return id || undefined;
}

/** Stands open whether or not the section is activated. */
const privacyValue = (state: FirstState, key: string): string | null => {
  const value = settingsSelector(state)?.privacy_policy?.[key];
  return typeof value === 'string' && value ? value : null;
};

export const privacyPolicySelector = (state: FirstState): string =>
  privacyValue(state, 'page_link') ?? WhiteLabelConfig.modules.settings.privacyPolicyLink;

export const privacyPolicyEmailSelector = (state: FirstState): string | null => privacyValue(state, 'dpo_email');
