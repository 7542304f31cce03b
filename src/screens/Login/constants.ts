/** In the app's storage. The saved credentials lie under the company that stands here. */
export const LAST_TYPED_COMPANY = 'last_typed_subdomain';
