export interface SplashScreen {
  /** Shows the app; what covers it until then stands there from the first moment. */
  hide(): void;
  /** Settled once what stood below has been drawn. */
  gone: Promise<void>;
}
