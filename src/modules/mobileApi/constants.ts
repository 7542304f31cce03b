export const Endpoints = {
  GetCatalogExternalContent: '/catalog/get-external-content',
  /** Nothing is asked there: links from outside name it. */
  ConnectOrRedirectStore: '/connect-or-redirect-store',
  DomoscioGetPendingMemo: '/domoscio/lock/pending-memo',
  DomoscioPostLearningSession: '/domoscio/lock/post-learning-session',
  DomoscioCloseLearningSession: '/domoscio/lock/close-learning-session/{learningSessionId}',
  DomoscioPostEvent: '/domoscio/lock/post-event',
  DomoscioGetMemoryLevels: '/domoscio/lock/memory-levels',
  DomoscioGetMemorizeProgression: '/domoscio/lock/memorize-progression',
} as const;
