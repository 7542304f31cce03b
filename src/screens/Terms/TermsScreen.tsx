/*
 * Shows the terms in one of two ways. A link in the configuration wins and opens as an outside
 * page; otherwise the text in the store is rendered as HTML. Pulling that page down dispatches a
 * refresh, and a flag in the store, not local state, drives the spinner.
 */
import { useDispatch, useSelector } from 'react-redux';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { OutsidePage } from '@/components/media/OutsidePage/OutsidePage';
import { renderPageError } from '@/components/media/OutsidePage/renderPageError';
import { TextPage } from '@/components/pages/TextPage/TextPage';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { termsOfUseSelector } from '@/modules/authentication/selectors/policy';
import { useLocalFlag } from '@/modules/flags/selectors';
import { refreshTerms } from '@/modules/profile/actions';

/** What its users agree to: on a page of the edition, or in the company's own words. */
export function TermsScreen() {
  const { termsOfUseLink } = WhiteLabelConfig.modules.settings;
  // An empty link counts as none and leads to the company's text.
  if (termsOfUseLink) return <OutsidePage uri={termsOfUseLink} renderError={renderPageError} />;
  return <CompanyTerms />;
}

/**
 * A component of its own, so that the store is read only when there is no link.
 */
function CompanyTerms() {
  const dispatch = useDispatch();
  const terms = useSelector(termsOfUseSelector);
  const isRefreshing = useLocalFlag('TERMS_REFRESHING');
  return (
    <TextPage
      refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshTerms())} />}
      testID="terms-screen"
    >
      <TRHtmlRenderer html={terms} />
    </TextPage>
  );
}
