import { createAction } from '@reduxjs/toolkit';

/** Ask each of the platform's two interfaces for something small. */
export const askMiddleware = createAction('connection-test/ask-middleware');
export const askMobileApi = createAction('connection-test/ask-mobile-api');

/** Name of the flag that holds the last answer, or the text of the failure. */
export const ANSWER = 'CONNECTION_TEST_LOADED';
