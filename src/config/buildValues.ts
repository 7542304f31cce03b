import { launchRecord } from '@/platform/launch';
import { getSetting } from './buildSettings';
import { getDemoQuickLinks, type QuickLinkSettings } from './quickLinks';

/**
 * Everything that a build or a deployment decides is read here and nowhere else.
 * Addresses that are not set are paths on the platform.
 */
export const buildValues = {
  get platformUrl(): string {
    return launchRecord.build.PLATFORM_URL || launchRecord.defaultPlatformUrl;
  },
  /** "companies" serves every company; without it the app is the edition of one company. */
  get edition(): string {
    return launchRecord.build.EDITION || 'white-label';
  },
  get subdomain(): string {
    return launchRecord.build.SUBDOMAIN || 'learn.palvex.example';
  },
  /** Project address of the crash reports: public key, host and project number. */
  get crashReportsUrl(): string {
    return launchRecord.build.CRASH_REPORTS_URL || withUser(`${this.platformUrl}/reports/1`, CRASH_REPORTS_KEY);
  },
  get publicAddressUrl(): string {
    return launchRecord.build.PUBLIC_ADDRESS_URL || `${this.platformUrl}/ip`;
  },
  /** Ends in a folder: the name of a certificate's picture follows. */
  get certificatePicturesUrl(): string {
    return launchRecord.build.CERTIFICATE_PICTURES_URL || `${this.platformUrl}/pictures/certificates/`;
  },
  /** The product analytics hear every event. */
  get productEventsUrl(): string {
    return launchRecord.build.PRODUCT_EVENTS_URL || `${this.platformUrl}/events/product`;
  },
  /** That of the makers' own trials, for builds that are not for the store. */
  get productEventsKey(): string {
    const { PRODUCT_EVENTS_KEY, PRODUCT_EVENTS_TEST_KEY } = launchRecord.build;
    return (getSetting('environment') === 'store' ? PRODUCT_EVENTS_KEY : PRODUCT_EVENTS_TEST_KEY) ?? '';
  },
  /** The guidance service hears most events, to know whom to show what. */
  get guidanceEventsUrl(): string {
    return launchRecord.build.GUIDANCE_EVENTS_URL || `${this.platformUrl}/events/guidance`;
  },
  get guidanceEventsKey(): string {
    return launchRecord.build.GUIDANCE_EVENTS_KEY ?? '';
  },
  /** The app's key at the service that switches features on. */
  get flagsKey(): string {
    return launchRecord.build.TGGL_CLIENT_KEY ?? '';
  },
  /** By it browsers know which platform may send messages. Without one there are none. */
  get pushKey(): string {
    return launchRecord.build.PUSH_PUBLIC_KEY ?? '';
  },
  /** The app's own key at the middleware. */
  get appKey(): string {
    return launchRecord.build.APP_KEY ?? '';
  },
  /** The service that knows how the pages of other sites are best shown. */
  get embedUrl(): string {
    return launchRecord.build.EMBED_URL || this.platformUrl;
  },
  /** Opens that service, and its proxy that shows films of other sites. */
  get embedKey(): string {
    return launchRecord.build.IFRAMELY_API_KEY ?? '';
  },
  /** Hosts of two pages that show documents. Where one fails, the other may not. */
  get documentViewerUrls(): [first: string, second: string] {
    const { FIRST_VIEWER_URL, SECOND_VIEWER_URL } = launchRecord.build;
    return [FIRST_VIEWER_URL || this.platformUrl, SECOND_VIEWER_URL || this.platformUrl];
  },
  /** Its pages are shown as they are. */
  get interactiveContentHost(): string {
    return launchRecord.build.INTERACTIVE_CONTENT_HOST ?? '';
  },
  /**
   * In a browser, packages run at an address of their own: the page's host name with this address's port. Empty where there
   * is none.
   */
  get packagesUrl(): string {
    const address = launchRecord.build.PACKAGES_URL;
    if (!address) return '';
    const url = new URL(address);
    url.hostname = globalThis.location?.hostname || url.hostname;
    return url.origin;
  },
  /** A provider of learning tools shows some pages at this host that only open outside of the app. */
  get assetPagesHost(): string {
    return launchRecord.build.ASSET_PAGES_HOST ?? '';
  },
  /** Takes the place of the cloud provider's own addresses. */
  get cloudUrl(): string {
    return launchRecord.build.CLOUD_URL ?? '';
  },
  /** The store of documents. */
  get boxUrl(): string {
    return launchRecord.build.BOX_URL || `${this.platformUrl}/box`;
  },
  /** Opens the store of documents; without it nothing is looked up there. */
  get boxToken(): string {
    return launchRecord.build.BOX_TOKEN ?? '';
  },
  /** What people think of the app, and who would try the next one: two pages that ask. */
  get feedbackFormUrl(): string {
    return launchRecord.build.FEEDBACK_FORM_URL || `${this.platformUrl}/demo/forms/feedback`;
  },
  get betaTesterFormUrl(): string {
    return launchRecord.build.BETA_TESTER_FORM_URL || `${this.platformUrl}/demo/forms/beta-tester`;
  },
  /** Settings of the server environments that differ from the platform's, by record and field. */
  get environments(): Record<string, Record<string, string> | undefined> {
    return JSON.parse(launchRecord.build.ENVIRONMENTS || '{}');
  },
  /** What only the platform's support servers have in their web addresses. */
  get supportHostFragment(): string {
    return launchRecord.build.SUPPORT_HOST_FRAGMENT || '//support.';
  },
  get preproductionHostFragment(): string {
    return launchRecord.build.PREPRODUCTION_HOST_FRAGMENT || '//preprod.';
  },
  get reviewAppDomain(): string {
    return launchRecord.build.REVIEW_APP_DOMAIN || 'reviews.palvex.example';
  },
  /** Company hosts of the maker's own group, which sign in by their own pages. */
  get groupSubdomains(): string[] {
    const hosts = launchRecord.build.GROUP_SUBDOMAINS || 'palvex,palvex-campus,palvex-test,palvex-campus-test';
    return [...hosts.split(','), this.subdomain];
  },
  /** The pages that their home screens lead to, in JSON. */
  get quickLinks(): QuickLinkSettings {
    const { QUICK_LINKS } = launchRecord.build;
    return QUICK_LINKS ? JSON.parse(QUICK_LINKS) : getDemoQuickLinks(`${this.platformUrl}/site`);
  },
  /** Hosts of one customer edition, which keeps the app's own look. */
  get nordaviaSubdomains(): string[] {
    return (launchRecord.build.NORDAVIA_SUBDOMAINS || 'learn.nordavia.example,campus.nordavia.example').split(',');
  },
  /** The service on which the members of a talk hear of one another. */
  get talkChannelsUrl(): string {
    return launchRecord.build.TALK_CHANNELS_URL || this.platformUrl;
  },
  /** They open the developers' tools, and protect no data. Without one, nobody gets that role. */
  get accessCodes(): Record<'admin' | 'customer', string> {
    const { ADMIN_ACCESS_CODE = '', CUSTOMER_ACCESS_CODE = '' } = launchRecord.build;
    return { admin: ADMIN_ACCESS_CODE, customer: CUSTOMER_ACCESS_CODE };
  },
  /** The office network's public address in Base64; empty when there is none. */
  get vpnIpAddress(): string {
    return launchRecord.build.VPN_IP_ADDRESS ?? '';
  },
};

/** Public by nature: it only names the project that a report is for. */
const CRASH_REPORTS_KEY = '5f0c1e7a9b3d4862a1f6c8e2d7b4093a';

const withUser = (url: string, user: string): string => url.replace('://', `://${user}@`);
