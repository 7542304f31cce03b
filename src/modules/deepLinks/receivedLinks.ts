import { getSetting } from '@/config/buildSettings';
import { loginByToken } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { keepLink, pageOf } from '@/modules/authentication/launchLink';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { flagSelector } from '@/modules/flags/selectors';
import { Endpoints } from '@/modules/mobileApi/constants';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { EVENTS, EventBus } from '@/services/EventBus';
import { LinkingService, type LinkReceiver } from '@/services/linking/LinkingService';
import { firstText, type ParsedLink, parseLink } from '@/services/linking/parseLink';
import { getStore } from '@/store/current';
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

function reloadScorm({ query }: ParsedLink): void {
  const trainingId = firstText(query.trainingId);
  const stepId = firstText(query.stepId);
  if (trainingId && stepId) EventBus.emit(EVENTS.RELOAD_SCORM, { trainingId, stepId });
  else console.log('Invalid scorm deep link');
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
};
