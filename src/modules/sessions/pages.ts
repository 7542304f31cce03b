import type { TranslationKey } from '@/i18n/i18n';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** What tells one page of a route from the others. */
interface PageParams {
  moduleId?: unknown;
  sessionId?: unknown;
  signatureToken?: unknown;
  pendingSignature?: { salt?: unknown };
}

const PAGE_IDS = {
  Sessions: ({ moduleId }: PageParams) => moduleId,
  SessionDetail: ({ sessionId }: PageParams) => sessionId,
  SignAttendanceSheet: ({ pendingSignature }: PageParams) => pendingSignature?.salt,
  SignAttendanceSheetVerify: ({ signatureToken }: PageParams) => signatureToken,
};

export interface Page {
  routeName: keyof typeof PAGE_IDS;
  routeParams: PageParams & { origin?: string };
}

/** The key of the page, as long as the learner looks at it: an answer that is late must not take another one away. */
export function findInFront({ routeName, routeParams }: Page): string | undefined {
  const page = NavigationService.navigationRef.getCurrentRoute();
  const idOf = PAGE_IDS[routeName];
  return page?.name === routeName && idOf(page.params ?? {}) === idOf(routeParams) ? page.key : undefined;
}

type Reason =
  'no_connection' | 'no_session' | 'no_session_module' | 'no_session_signature' | 'remote_signature_deactivated';

function describe(reason: Reason) {
  const title: TranslationKey = `error_page.${reason}.title`;
  const subtitle: TranslationKey = `error_page.${reason}.description`;
  return { title, subtitle };
}

const isFromLink = ({ routeParams }: Page): boolean => routeParams.origin === 'deepLink';

/** Tells whoever has followed a link why its page has nothing to show. It leads home. */
export function explainMissing(page: Page, reason: Reason): void {
  if (isFromLink(page) && findInFront(page)) NavigationService.navigate('Error', describe(reason));
}

/** The same in place of the page. It leads back to where the link was followed. */
export function replaceMissing(page: Page, reason: Reason): void {
  const key = isFromLink(page) && findInFront(page);
  if (key) NavigationService.replaceRoute(key, 'Error', { ...describe(reason), navigationBehavior: 'back' });
}
