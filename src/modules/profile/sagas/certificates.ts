import { call, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { frontUrlSelector } from '@/modules/authentication/selectors/addresses';
import { accessTokenSelector } from '@/modules/authentication/selectors/session';
import { buildCertificateUrl, buildCertificateUrlLegacy } from '@/modules/steps/addresses';
import { withFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { onlineOrTell } from '@/modules/workflows/offline';
import { openLater } from '@/modules/workflows/openLater';
import { watchLatest } from '@/modules/workflows/watchers';
import { LinkingService } from '@/services/linking/LinkingService';
import { openCertificate, openCertificateLegacy } from '../actions';
import { FLAGS } from '../constants';
import { certificateSelector } from '../selectors';

function* fetchCertificateAddress(id: number) {
  const access = yield* call(apiCall<{ accessToken?: string } | null>, { endpoint: '/generate-embedded-view-access' });
  if (!access?.accessToken) throw new Error('There is no access to certificates');
  if (!(yield* select(certificateSelector, id))) throw new Error('The user has no such certificate');
  return buildCertificateUrl(yield* select(frontUrlSelector), id, access.accessToken);
}

const openCertificateSaga = withFailureToast(
  'Error in openCertificateSaga',
  ({ payload: { id } }: ReturnType<typeof openCertificate>) => openLater(() => fetchCertificateAddress(id)),
);

function* openCertificateLegacySaga({ payload: { id } }: ReturnType<typeof openCertificateLegacy>) {
  const token = yield* select(accessTokenSelector);
  if (!token || !(yield* select(certificateSelector, id))) return;
  const address = buildCertificateUrlLegacy(yield* select(frontUrlSelector), id, token);
  yield* call(LinkingService.openUrl, address);
}

export const certificateSagas = [
  watchLatest(
    openCertificate,
    onlineOrTell(withLoading({ loading: FLAGS.FETCH_TOKEN_OPEN_CERTIFICATE }, openCertificateSaga)),
  ),
  watchLatest(openCertificateLegacy, openCertificateLegacySaga),
];
