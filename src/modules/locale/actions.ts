import { createAction } from '@reduxjs/toolkit';

/** Asks for another language of the user, on the platform as well. */
export const updateLocale = createAction('UPDATE_LOCALE', (locale: string) => ({ payload: { locale } }));

export const storeLocale = createAction('STORE_LOCALE', (locale: string | null) => ({ payload: { locale } }));
