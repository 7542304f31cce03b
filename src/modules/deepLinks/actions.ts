import { createAction } from '@reduxjs/toolkit';
import type { DeepLinkKey } from './table';

/** Asks for the page that an address names. */
export const deeplinkOnAccess = createAction(
  'deeplink/on-deep-link-access',
  (url: string, deepLinkKey: DeepLinkKey) => ({
    payload: { url, deepLinkKey },
  }),
);
