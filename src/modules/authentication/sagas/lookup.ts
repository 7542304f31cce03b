import { call, delay, put, race } from 'typed-redux-saga';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { User } from '@/modules/authentication/User';
import { Communicate } from '@/modules/Communicate';
import { storeCustomizations } from '@/modules/customization/actions';
import { formatCustomization } from '@/modules/customization/formatters';
import { loadFont } from '@/services/fonts/fonts';
import { getErrorMessage } from '@/utils/errors';

/** What the platform tells about a company before anybody is signed in. */
export interface CompanyAuthInfos {
  code: number;
  idcompany: number | string;
  subdomain: string;
  /** The allowed login methods. */
  message: string[];
  front_url: string;
  partnerId: number | string | null;
  customization: Record<string, unknown> | null;
}

const FOUND = 200;
const LONGEST_FONT_WAIT = 3000;

/** A company that the platform answers under another name than the one it is known by. */
const KEEPS_ITS_NAME = 'vandrel';

/** In this order: a text chooses its font when it is drawn, and the stored record draws them all. */
function* applyCustomization(block: CompanyAuthInfos['customization']) {
  const customization = formatCustomization(block);
  yield* race([call(loadFont, customization.font), delay(LONGEST_FONT_WAIT)]);
  yield* put(storeCustomizations(customization));
}

/** Looks up a company that is already known, and keeps what the login needs of it. Nothing when there is none. */
export function* fetchCompanyAuthInfos(
  subdomain: string = WhiteLabelConfig.app.subdomain,
  server: string = WhiteLabelConfig.app.server,
) {
  const path = `/mobiles/getCompanyAuthInfos/${encodeURIComponent(subdomain)}?customDomainFirst=1`;
  try {
    const infos = yield* call(Communicate.sendWithoutToken<CompanyAuthInfos>, 'GET', path, null, null, server);
    if (infos.code !== FOUND) return undefined;

    yield* call(applyCustomization, infos.customization);
    Object.assign(User, {
      subdomain: subdomain === KEEPS_ITS_NAME ? subdomain : infos.subdomain,
      allowed_auths: infos.message,
      front_url: infos.front_url,
      server,
    });
    return infos;
  } catch (error) {
    console.warn('The company could not be looked up:', getErrorMessage(error));
    return undefined;
  }
}
