const RUN = '[^<>()[\\]\\\\.,;:\\s@"]+';
const LOCAL_PART = `(?:${RUN}(?:\\.${RUN})*|".+")`;
const DOMAIN = '(?:\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]|(?:[a-z\\d-]+\\.)+[a-z]{2,})';

/** For addresses in lower case. */
export const regexIsEmailValid = new RegExp(`^${LOCAL_PART}@${DOMAIN}$`);

export const validateEmail = (text?: string | null): boolean =>
  Boolean(text) && regexIsEmailValid.test((text ?? '').toLowerCase());
