// What a start needs that does not show the login at once.
export { fetchCompanyAuthInfos } from './lookup';
export { isCurrentAuthTokensValid } from './probe';
export { signInByToken } from './tokenLogin';
