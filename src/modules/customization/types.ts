/** How the company brands the app. */
export interface CustomizationState {
  activated: boolean;
  helpPopupActivated: boolean;
  catalogActivated: boolean;
  communityActivated: boolean;
  /** The boost module. */
  sprintActivated: boolean;
  customBackgroundActivated: boolean;
  customTitleActivated: boolean;
  customDashboardImageActivated: boolean;
  helpPopupMessage: string;
  /** "color" or "image". */
  customBackgroundType: string;
  customMessage: string;
  customTitle: string;
  primaryColor: string;
  useGradient: boolean;
  font: string;
  loginButtonTitle: string;
  loginButtonUrl: string;
  loginFontColor: string;
  loginBackgroundColor: string;
  loginImageUrl: string;
  logoUrl: string;
  customDashboardImageMobileUrl: string;
  customDashboardImageTabletUrl: string;
  defaultCustomDashboardUrl: string;
}

/** As the platform sends it: switches and values by name. */
export type CustomizationBlock = Record<string, unknown>;
