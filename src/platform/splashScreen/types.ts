export interface SplashScreen {
  /** Shows the app; what covers it until then stands there from the first moment. */
  hide(): void;
}
