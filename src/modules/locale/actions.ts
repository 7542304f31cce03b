import { createAction } from '@reduxjs/toolkit';

/** Asks for another language of the user, on the platform as well. */
export const updateLocale = createAction('UPDATE_LOCALE', (locale: string) => ({ payload: { locale } }));

/** The platform knows the new language: every tab starts anew in it. */
export const restartInLocale = createAction('RESTART_IN_LOCALE', (locale: string) => ({ payload: { locale } }));

export const storeLocale = createAction('STORE_LOCALE', (locale: string | null) => ({ payload: { locale } }));
