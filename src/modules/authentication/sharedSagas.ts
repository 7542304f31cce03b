import { Communicate } from '@/modules/Communicate';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { getState } from '@/modules/middleware/request';
import type { GrantAnswer } from '@/modules/middleware/types';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { serverSelector, subdomainSelector } from './selectors/session';

/** Exchanges the token that the device guards for new ones. Nothing when that is not possible now. */
export async function validateBiometricsTokenSaga(token: string): Promise<GrantAnswer> {
  const state = getState();
  if (!isConnectedSelector(state)) return undefined;
  const path = `/mobiles/getQrCodeUserInfos/${encodeURIComponent(token)}?type=biometrics`;
  try {
    return await Communicate.sendWithoutToken<GrantAnswer>(
      'GET',
      path,
      null,
      subdomainSelector(state),
      serverSelector(state),
    );
  } catch (error) {
    reportFailure('The biometric token could not be exchanged:', error);
    return undefined;
  }
}
