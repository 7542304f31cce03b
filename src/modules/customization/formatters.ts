/*
 * Turns the customization block of the platform into a complete state for the store. A block that
 * is absent or not activated gives the defaults. Otherwise its pictures are cached, and two tables
 * tell which names of the block fill which fields, laid over the defaults so that no field is left
 * out.
 */
import { device } from '@/platform/device';
import { cacheImage } from '@/platform/pictures';
import { INITIAL_STATE } from './reducer';
import type { CustomizationBlock, CustomizationState } from './types';

/**
 * Fields of the state with their names in the block. A switch that the block lacks counts as off.
 */
const SWITCHES = {
  useGradient: 'activate_gradient',
  helpPopupActivated: 'activate_help_popup',
  catalogActivated: 'activate_catalog',
  communityActivated: 'activate_community',
  customDashboardImageActivated: 'activate_custom_dashboard_image',
  sprintActivated: 'activate_sprint',
  customTitleActivated: 'activate_custom_title',
  customBackgroundActivated: 'activate_custom_background',
};

type Switch = (typeof SWITCHES)[keyof typeof SWITCHES];

/** Each value with the switch without which it does not count. */
const VALUES: [keyof CustomizationState, string, Switch?][] = [
  ['primaryColor', 'primary_color'],
  ['font', 'font'],
  ['logoUrl', 'logo_url'],
  ['defaultCustomDashboardUrl', 'default_custom_dashboard_url'],
  ['helpPopupMessage', 'custom_help_message', 'activate_help_popup'],
  ['customMessage', 'custom_message', 'activate_custom_title'],
  ['customTitle', 'custom_title', 'activate_custom_title'],
  ['loginButtonTitle', 'button_title', 'activate_custom_title'],
  ['loginButtonUrl', 'button_url', 'activate_custom_title'],
  ['customBackgroundType', 'custom_background_type', 'activate_custom_background'],
  ['loginFontColor', 'login_font_color', 'activate_custom_background'],
  ['loginBackgroundColor', 'login_background_color', 'activate_custom_background'],
  ['loginImageUrl', 'login_image_url', 'activate_custom_background'],
  ['customDashboardImageMobileUrl', 'custom_dashboard_image_mobile_url', 'activate_custom_dashboard_image'],
  ['customDashboardImageTabletUrl', 'custom_dashboard_image_tablet_url', 'activate_custom_dashboard_image'],
];

const PICTURES = ['logo_url', 'login_image_url', 'custom_dashboard_image_mobile_url', 'default_custom_dashboard_url'];

function cachePictures(block: CustomizationBlock): void {
  // A tablet caches its own dashboard picture on top of the others, not in place of the mobile
  // one.
  const names = device.isTablet() ? [...PICTURES, 'custom_dashboard_image_tablet_url'] : PICTURES;
  for (const name of names) {
    const address = block[name];
    if (typeof address === 'string') cacheImage(address);
  }
}

export function formatCustomization(block?: CustomizationBlock | null): CustomizationState {
  // Comes before the caching, so a block that is switched off loads no pictures.
  if (!block?.activated) return INITIAL_STATE;
  cachePictures(block);

  const switches = Object.entries(SWITCHES).map(([field, name]) => [field, Boolean(block[name])]);
  // With custom_title 'Hello' and activate_custom_title off, the value is dropped and customTitle
  // stays ''. Null or a number is dropped as well, which keeps the default, but an empty string
  // counts as a value and replaces it.
  const values = VALUES.filter(([, name, gate]) => (!gate || block[gate]) && typeof block[name] === 'string');
  // The defaults have to be spread first, as later entries win.
  return {
    ...INITIAL_STATE,
    activated: true,
    ...Object.fromEntries(switches),
    ...Object.fromEntries(values.map(([field, name]) => [field, block[name]])),
  };
}
