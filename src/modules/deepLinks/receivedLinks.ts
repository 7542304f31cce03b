import { getSetting } from '@/config/buildSettings';
import { loginByToken } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { keepLink, pageOf } from '@/modules/authentication/launchLink';
import { isUserAuthenticatedSelector, tokensSelector } from '@/modules/authentication/selectors/session';
import { User } from '@/modules/authentication/User';
import { flagSelector } from '@/modules/flags/selectors';
import { forSession } from '@/modules/middleware/session';
import { Endpoints } from '@/modules/mobileApi/constants';
import { logIn } from '@/modules/mobileApi/request';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { EVENTS, EventBus } from '@/services/EventBus';
import { LinkingService, type LinkReceiver } from '@/services/linking/LinkingService';
import { firstText, type ParsedLink, parseLink } from '@/services/linking/parseLink';
import { getStore } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';
import { DeepLinkService } from './DeepLinkService';
import { endSignOn } from './signOnReturn';

/** Parameters that no report may hold: tokens, and whole addresses with tokens of their own. */
const SECRETS = ['token', 'access_token', 'refresh_token', 'link', 'deep_link_id', 'originUrl'];

/** Nobody who is signed in becomes somebody else by a link, but gets to its page. */
function signInByToken(link: ParsedLink): void {
  const { query } = link;
  const store = getStore();
  const token = firstText(query.token);
  if (!store || !token) return;
  if (isUserAuthenticatedSelector(store.getState())) {
    const page = pageOf(link);
    if (page && DeepLinkService.findDeepLinkKey(page.pathname)) openPage(page);
    return;
  }
  store.dispatch(loginByToken(token, firstText(query.appType), firstText(query.appEnv), firstText(query.originUrl)));
}

const openStore = () => LinkingService.openUrl(`market://details?id=${getSetting('bundle')}`);

/** In milliseconds. Whoever has pressed sees nothing meanwhile, or an empty tab. */
const RENEWAL_TIMEOUT = 10000;

/** Brings a new token of the mobile API, and renews that of the middleware where it has run out. It never fails. */
async function renewTokens(): Promise<void> {
  const [former] = readTokens();
  const login = forSession(logIn);
  await Promise.race([login, createTimeout(RENEWAL_TIMEOUT)]);
  // The platform has refused the former ones, which open nothing any more.
  if (User.is_token_refreshing || readTokens()[0] !== former) await login;
}

async function reloadScorm({ query }: ParsedLink): Promise<void> {
  const trainingId = firstText(query.trainingId);
  const stepId = firstText(query.stepId);
  if (!trainingId || !stepId) {
    console.log('Invalid scorm deep link');
    return;
  }
  // The player may have been open for hours, and its address has a token.
  await renewTokens();
  EventBus.emit(EVENTS.RELOAD_SCORM, { trainingId, stepId });
}

function followInnerLink({ query }: ParsedLink): void {
  const link = parseLink(query.deep_link_id);
  if (link) SPECIAL_PATHS.get(link.pathname)?.(link);
}

/** Paths that open no page but do something. */
const SPECIAL_PATHS = new Map<string, (link: ParsedLink) => unknown>([
  ['/mobileauth', signInByToken],
  [Endpoints.ConnectOrRedirectStore, signInByToken],
  ['/openStore', openStore],
  ['/SigninSaml/mobile', endSignOn],
  ['/SigninOauth/mobile', endSignOn],
  ['/link/', followInnerLink],
  ['/Scorm/mobile', reloadScorm],
]);

/** The tabs can be open before it is known whether the user has something to pass first. */
function areChecksRunning(): boolean {
  const store = getStore();
  return Boolean(store && flagSelector(store.getState(), FLAGS.CHECK_NEXT_SCREENS_LOADING));
}

function openPage({ href, pathname }: ParsedLink): void {
  if (DeepLinkService.canHandleDeepLinkUrl(href) && !areChecksRunning()) {
    DeepLinkService.validateDeepLinkUrl(href);
  } else if (DeepLinkService.findDeepLinkKey(pathname)) {
    // The checks after the next login follow it, or those that run now.
    keepLink(href);
  } else {
    console.log(`Linking Service | (onLinkReceived) callHandler does not exist. >> ${pathname} <<`);
    CrashReportService.captureMessage('[linking-service] onLinkReceived callHandler does not exist.');
  }
}

/** The session's tokens that addresses carry. */
function readTokens(): string[] {
  const store = getStore();
  const { accessToken, jwtToken } = store ? tokensSelector(store.getState()) : {};
  return [accessToken ?? '', jwtToken ?? ''];
}

export const receivedLinks: LinkReceiver = {
  open(url) {
    const hasPage = DeepLinkService.canHandleDeepLinkUrl(url);
    if (hasPage) DeepLinkService.validateDeepLinkUrl(url);
    return hasPage;
  },

  receive(link) {
    const { hostname: host, pathname: path, query } = link;
    AnalyticsService.logEvent(EventName.DeepLinkReceived, {
      host,
      path,
      query: Object.fromEntries(Object.entries(query).filter(([name]) => !SECRETS.includes(name))),
      deepLink: DeepLinkService.findDeepLinkKey(path),
    });
    const act = SPECIAL_PATHS.get(path) ?? openPage;
    act(link);
  },

  renew(url) {
    const former = readTokens();
    const held = former.findIndex((token) => token && url.includes(`=${token}`));
    if (held < 0) return undefined;
    return renewTokens().then(() => {
      const latest = readTokens()[held];
      return latest ? url.replace(former[held] ?? '', latest) : '';
    });
  },
};
