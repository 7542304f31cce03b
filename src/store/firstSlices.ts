import { generalReducer } from '@/modules/actionHistory/reducer';
import { FLAGS } from '@/modules/authentication/constants';
import { authenticationReducer, INITIAL_STATE as INITIAL_AUTHENTICATION } from '@/modules/authentication/reducer';
import { companyInfosReducer } from '@/modules/companyinfos/reducer';
import { connectionReducer } from '@/modules/connection/reducer';
import { customizationReducer } from '@/modules/customization/reducer';
import { dashboardReducer } from '@/modules/dashboard/reducer';
import { environmentReducer } from '@/modules/environment/reducer';
import { flagsPersistedReducer } from '@/modules/flags/persisted/reducer';
import { flagsReducer } from '@/modules/flags/reducer';
import { localeReducer } from '@/modules/locale/reducer';
import { newsReducer } from '@/modules/news/reducer';
import { offlineQueueReducer } from '@/modules/offlineQueue/reducer';
import { outboxReducer } from '@/modules/outbox/reducer';
import { profileReducer } from '@/modules/profile/reducer';
import { pushReducer } from '@/modules/push/reducer';
import { settingsReducer } from '@/modules/settings/reducer';
import type { FirstSlice } from './types';

const slice = <State>(line: FirstSlice<State>): FirstSlice<State> => line;

/**
 * The slices that the login and the tabs read, and those that outlive a session. The first page waits for their code and
 * their saved state: all others stand in slices.ts.
 */
export const firstSlices = {
  authentication: slice({
    reducer: authenticationReducer,
    // A refresh spends the former token: an app that ends before the new one is saved would be signed out.
    saved: 'at once',
    // A tab that notes another screen must not put back the tokens that another one has spent.
    shared: { tokens: ['accessToken', 'refreshToken'], apiTokens: ['jwtAccessToken', 'jwtRefreshToken'] },
    onClear: ({ currentScreen }) => ({ ...INITIAL_AUTHENTICATION, currentScreen }),
  }),
  companyinfos: slice({ reducer: companyInfosReducer, saved: true }),
  connection: slice({ reducer: connectionReducer, onClear: 'keep' }),
  customization: slice({ reducer: customizationReducer, saved: true }),
  dashboard: slice({ reducer: dashboardReducer, saved: true }),
  environment: slice({ reducer: environmentReducer, saved: true, onClear: 'keep' }),
  flags: slice({ reducer: flagsReducer, onClear: () => ({ [FLAGS.APP_DISPATCH_LOADING]: false }) }),
  flagsPersisted: slice({ reducer: flagsPersistedReducer, saved: true, onClear: 'keep' }),
  general: slice({ reducer: generalReducer, saved: true }),
  locale: slice({ reducer: localeReducer, saved: true }),
  news: slice({ reducer: newsReducer, saved: true }),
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
  profile: slice({ reducer: profileReducer, saved: true }),
  push: slice({ reducer: pushReducer, saved: true }),
  settings: slice({
    reducer: settingsReducer,
    saved: true,
    // The login shows the languages before anybody is signed in.
    onClear: ({ languages }) => (languages ? { languages } : {}),
  }),
};
