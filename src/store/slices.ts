import { generalReducer } from '@/modules/actionHistory/reducer';
import { FLAGS } from '@/modules/authentication/constants';
import { authenticationReducer, INITIAL_STATE as INITIAL_AUTHENTICATION } from '@/modules/authentication/reducer';
import { catalogReducer } from '@/modules/catalog/reducer';
import { communityReducer } from '@/modules/community/reducer';
import { companyInfosReducer } from '@/modules/companyinfos/reducer';
import { connectionReducer } from '@/modules/connection/reducer';
import { modulesReducer } from '@/modules/courseModules/reducer';
import { customizationReducer } from '@/modules/customization/reducer';
import { dashboardReducer } from '@/modules/dashboard/reducer';
import { documentsReducer } from '@/modules/documents/reducer';
import { environmentReducer } from '@/modules/environment/reducer';
import { evaluationsReducer } from '@/modules/evaluations/reducer';
import { filtersReducer } from '@/modules/filters/reducer';
import { flagsPersistedReducer } from '@/modules/flags/persisted/reducer';
import { flagsReducer } from '@/modules/flags/reducer';
import { localeReducer } from '@/modules/locale/reducer';
import { mediaReducer } from '@/modules/media/reducer';
import { offlineQueueReducer } from '@/modules/offlineQueue/reducer';
import { outboxReducer } from '@/modules/outbox/reducer';
import { pathsReducer } from '@/modules/paths/reducer';
import { notificationsReducer } from '@/modules/profile/notifications/reducer';
import { profileReducer } from '@/modules/profile/reducer';
import { answersReducer } from '@/modules/questions/reducer';
import { rankingsReducer } from '@/modules/rankings/reducer';
import { scormReducer } from '@/modules/scorm/reducer';
import { sessionsReducer } from '@/modules/sessions/reducer';
import { settingsReducer } from '@/modules/settings/reducer';
import { stepCommentsReducer } from '@/modules/stepcomments/reducer';
import { stepsReducer } from '@/modules/steps/reducer';
import { trackingReducer } from '@/modules/tracking/reducer';
import { trainingsReducer } from '@/modules/trainings/reducer';
import type { Slice } from './types';

const slice = <State>(line: Slice<State>): Slice<State> => line;

/** Every slice of the store: a feature adds its line here. */
export const slices = {
  authentication: slice({
    reducer: authenticationReducer,
    // A refresh spends the former token: an app that ends before the new one is saved would be signed out.
    saved: 'at once',
    // A tab that notes another screen must not put back the tokens that another one has spent.
    shared: { tokens: ['accessToken', 'refreshToken'], apiTokens: ['jwtAccessToken', 'jwtRefreshToken'] },
    onClear: ({ currentScreen }) => ({ ...INITIAL_AUTHENTICATION, currentScreen }),
  }),
  catalog: slice({ reducer: catalogReducer, saved: true }),
  community: slice({ reducer: communityReducer, saved: true }),
  companyinfos: slice({ reducer: companyInfosReducer, saved: true }),
  connection: slice({ reducer: connectionReducer, onClear: 'keep' }),
  customization: slice({ reducer: customizationReducer, saved: true }),
  dashboard: slice({ reducer: dashboardReducer, saved: true }),
  documents: slice({ reducer: documentsReducer, saved: true }),
  environment: slice({ reducer: environmentReducer, saved: true, onClear: 'keep' }),
  evaluations: slice({ reducer: evaluationsReducer, saved: true }),
  filters: slice({ reducer: filtersReducer }),
  flags: slice({ reducer: flagsReducer, onClear: () => ({ [FLAGS.APP_DISPATCH_LOADING]: false }) }),
  flagsPersisted: slice({ reducer: flagsPersistedReducer, saved: true, onClear: 'keep' }),
  general: slice({ reducer: generalReducer, saved: true }),
  locale: slice({ reducer: localeReducer, saved: true }),
  media: slice({ reducer: mediaReducer, saved: true }),
  modules: slice({ reducer: modulesReducer, saved: true, inParts: 'items' }),
  notifications: slice({ reducer: notificationsReducer, saved: true }),
  offlineQueue: slice({
    reducer: offlineQueueReducer,
    // What the outbox has no kind for exists nowhere else.
    saved: 'at once',
    onClear: ({ isOnline }) => ({ isOnline, queue: [] }),
  }),
  outbox: slice({
    reducer: outboxReducer,
    saved: 'at once',
    shared: 'records',
    // Work waits for the one who has done it.
    onClear: 'keep',
  }),
  paths: slice({ reducer: pathsReducer, saved: true }),
  profile: slice({ reducer: profileReducer, saved: true }),
  quizz_answers: slice({ reducer: answersReducer, saved: true }),
  rankings: slice({ reducer: rankingsReducer, saved: true }),
  scorm: slice({ reducer: scormReducer, saved: true }),
  sessions: slice({ reducer: sessionsReducer, saved: true }),
  settings: slice({
    reducer: settingsReducer,
    saved: true,
    // The login shows the languages before anybody is signed in.
    onClear: ({ languages }) => (languages ? { languages } : {}),
  }),
  stepcomments: slice({ reducer: stepCommentsReducer, saved: true }),
  steps: slice({ reducer: stepsReducer, saved: true, inParts: 'items' }),
  tracking: slice({ reducer: trackingReducer }),
  trainings: slice({ reducer: trainingsReducer, saved: true }),
};
