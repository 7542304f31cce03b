import { call, delay, put } from 'typed-redux-saga';
import { type TranslationKey, t } from '@/i18n/i18n';
import { storeFlag } from '@/modules/flags/actions';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { firstText } from '@/services/linking/parseLink';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { loginByCode } from '../actions';
import { FLAGS } from '../constants';
import { keepLink } from '../launchLink';
import { getTokenFromQRCode } from '../loginCode';
import { startSession } from './login';
import { exchangeToken, warnOfOtherEnvironment } from './tokenLogin';

/** In milliseconds. The same code is still before the camera when it comes back. */
const PAUSE = 2000;

const REFUSALS = { invalid: 'invalid_qrcode', forbidden: 'login_errors.cannot_connect' } as const;

/** Gives the text that tells why nobody is signed in; nothing when somebody is. */
function* signInByCode(text: string) {
  const code = getTokenFromQRCode(text);
  if (!code?.token) return REFUSALS.invalid;

  const originUrl = firstText(code.originUrl);
  yield* call(warnOfOtherEnvironment, { ...code, originUrl });
  const login = yield* call(exchangeToken, code.token, code.appType);
  if (typeof login === 'string') return REFUSALS[login];

  // The checks of the new session open it.
  keepLink(originUrl);
  yield* call(startSession, { ...login, method: 'QRCode' });
  return undefined;
}

/** The flag keeps the camera off. */
export function* loginByCodeSaga({ payload: { text } }: ReturnType<typeof loginByCode>) {
  yield* put(storeFlag(FLAGS.CODE_LOGIN_LOADING, true));
  let refusal: TranslationKey | undefined;
  try {
    refusal = yield* call(signInByCode, text);
  } catch (error) {
    reportFailure('The login code could not be exchanged:', error);
    refusal = 'something_went_wrong';
  }
  if (refusal) yield* call(ToastsService.showError, t(refusal));
  yield* delay(PAUSE);
  yield* put(storeFlag(FLAGS.CODE_LOGIN_LOADING, false));
}
