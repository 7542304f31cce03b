import CookieManager from '@preeternal/react-native-cookie-manager';
import { secureStorage } from '@/platform/secureStorage';
import { createPageCookies } from './createPageCookies';
import type { PageCookies } from './types';

export const pageCookies: PageCookies | undefined = secureStorage && createPageCookies(CookieManager, secureStorage);
