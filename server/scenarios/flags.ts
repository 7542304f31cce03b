/** Features that companies can have, by the name of their flag. A flag that is on has a value. */
export const NO_FLAGS: Record<string, unknown> = {
  activateUserConsentModal: null,
  domoscioLearner: null,
  mobAllowScormInAppBrowser: null,
  mobFileUploadMaxSize: null,
  mobMinimumAppVersion: null,
  mobTrainingMemorisation: null,
  mobTrainingOptionOpenExternalBrowser: null,
  subtitlesGeneration: null,
  useMigratedCertificate: null,
};
