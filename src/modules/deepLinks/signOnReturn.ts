/*
 * Turns the link that ends a company's sign-on into a login action or a message for the user. The
 * pending sign-on is taken first, and without one the link has no effect. An error in the query is
 * handled before the tokens are looked for, and both tokens are needed to go on.
 */
import { type TranslationKey, t } from '@/i18n/i18n';
import { handleLoginState } from '@/modules/authentication/actions';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { firstText, type ParsedLink, withoutQuery } from '@/services/linking/parseLink';
import { pendingSignOn } from '@/services/linking/pendingSignOn';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getStore } from '@/store/current';

/** What the company's page answers instead of tokens. */
const ERRORS = new Map<string, TranslationKey>([
  ['missing_apiurl', 'login_errors.configuration_missing'],
  ['missing_tokenurl', 'login_errors.configuration_missing'],
  ['oauth_not_activated', 'login_errors.configuration_missing'],
  ['saml_not_activated', 'login_errors.configuration_missing'],
  ['creation_limit_exceeded', 'login_errors.creation_limit_exceeded'],
  ['partner_creation_limit_exceeded', 'login_errors.partner_creation_limit_exceeded'],
  ['not_allowed_ip', 'login_errors.blocked_ip'],
  ['user_suspend', 'login_errors.user_suspended'],
  ['user_pending', 'login_errors.user_not_activated'],
  ['not_found', 'login_errors.not_found'],
]);

/** A link by which the page of a company's own accounts leads back. */
export async function endSignOn({ href, query }: ParsedLink): Promise<void> {
  const company = await pendingSignOn.take();
  if (!company) return;

  const error = firstText(query.error);
  if (error) {
    // A code without an entry still gets a text: 'user_pending' gives
    // 'login_errors.user_not_activated', an unlisted code 'login_errors.other'.
    ToastsService.showError(t(ERRORS.get(error) ?? 'login_errors.other'));
    AnalyticsService.logEvent(EventName.SSOLoginError, { error, url: withoutQuery(href) });
    reportFailure('Linking Service | (handleLinkForLogin) Error:', error);
    return;
  }

  const accessToken = firstText(query.access_token);
  const refreshToken = firstText(query.refresh_token);
  if (!accessToken || !refreshToken) {
    console.log('Linking Service | (handleLinkForLogin) Missing tokens in query params');
    ToastsService.showError(t('deeplinking_service.missing_parameters_to_authenticate'));
    return;
  }

  // Whoever is authenticated already keeps their session, and the tokens of the link are dropped
  // with a log line and no message.
  const store = getStore();
  if (!store || isUserAuthenticatedSelector(store.getState())) {
    console.log('Linking Service | (handleLinkForLogin) User is already logged in');
    return;
  }
  // `method` stands after the spread, so no field of `company` can replace it.
  store.dispatch(handleLoginState({ accessToken, refreshToken, ...company, method: 'SSO' }));
}
