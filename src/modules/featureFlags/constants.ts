/** What the flag service calls each flag. Some have a value that the feature goes by. */
export const Slugs = {
  ActivateUserConsentModal: 'activateUserConsentModal',
  UseMigratedCertificate: 'useMigratedCertificate',
  /** The oldest version that may run. */
  MinAppVersion: 'mobMinimumAppVersion',
  DomoscioLockIntegration: 'mobTrainingMemorisation',
  SubtitlesGeneration: 'subtitlesGeneration',
  AllowScormInAppBrowser: 'mobAllowScormInAppBrowser',
  TrainingOptionAllowOpenStepInExternalBrowser: 'mobTrainingOptionOpenExternalBrowser',
  /** Limits in megabytes, by kind of file. */
  FileUploadMaxSize: 'mobFileUploadMaxSize',
  DomoscioLearner: 'domoscioLearner',
} as const;
