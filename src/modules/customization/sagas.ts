import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { call } from 'typed-redux-saga';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { loadFont } from '@/services/fonts/fonts';
import { getStore } from '@/store/current';
import { storeCustomizations } from './actions';

const isOfCompany = isAnyOf(storeCustomizations, storeCompanyInfos);

/** Whoever has yet to sign in may be looking at another company. */
function isSignedIn(): boolean {
  const store = getStore();
  return store !== undefined && isUserAuthenticatedSelector(store.getState());
}

/** The tab that tells of another one has loaded it for itself alone. */
function* loadFontSaga({ payload }: ReturnType<typeof storeCustomizations>) {
  yield* call(loadFont, payload.customizations.font ?? '');
}

/** What the company has changed since this tab was opened, another one has found out at its start. */
export const customizationSagas = [
  ...shareChanges('company', (action: Action) => isOfCompany(action) && isSignedIn()),
  watchEvery(storeCustomizations, loadFontSaga),
];
