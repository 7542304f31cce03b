import { frontUrlSelector } from '@/modules/authentication/selectors/addresses';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { parseLink } from '@/services/linking/parseLink';
import { getStore } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { deeplinkOnAccess } from './actions';
import { DEEP_LINKS, type DeepLinkKey, deepLinkKeys } from './table';

const findDeepLinkKey = (path: string): DeepLinkKey | undefined =>
  deepLinkKeys.find((key) => DEEP_LINKS[key].pattern.test(path));

const findKeyOfAddress = (url: string) => findDeepLinkKey(parseLink(url)?.pathname ?? '');

/** Before the tabs are there, a new password or the terms of use may still be due, and no link leads past them. */
function isAppOpen(): boolean {
  const store = getStore();
  const isSignedIn = store !== undefined && isUserAuthenticatedSelector(store.getState());
  const { routes = [] } = NavigationService.navigationRef.getRootState() ?? {};
  return isSignedIn && routes.some(({ name }) => name === 'Main');
}

const canHandleDeepLinkUrl = (url: string): boolean => findKeyOfAddress(url) !== undefined && isAppOpen();

/** Shows the page of an address, or why it cannot be shown. Any other address does nothing. */
function validateDeepLinkUrl(url: string): void {
  const key = findKeyOfAddress(url);
  if (key) getStore()?.dispatch(deeplinkOnAccess(url, key));
}

const isOnHostOf = (url: string, other: string): boolean =>
  URL.canParse(url) && URL.canParse(other) && new URL(url).host === new URL(other).host;

/** The pages of the platform's web application that the app has as well. */
export const DeepLinkService = {
  findDeepLinkKey,
  canHandleDeepLinkUrl,
  validateDeepLinkUrl,

  /**
   * For addresses that anybody may have written: shows the page only if it is one of the company's own. False for all
   * others, whose paths may look alike.
   */
  openOwnPage(url: string): boolean {
    const store = getStore();
    const isOwn = store !== undefined && isOnHostOf(url, frontUrlSelector(store.getState()));
    if (!isOwn || !canHandleDeepLinkUrl(url)) return false;
    validateDeepLinkUrl(url);
    return true;
  },
};
