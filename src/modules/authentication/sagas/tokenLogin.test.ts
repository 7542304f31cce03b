import { Alert } from 'react-native';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { activateDeveloperMode, storeEnv } from '@/modules/environment/actions';
import { prepareTestPlatform, startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { createTimeout } from '@/utils/createTimeout';
import { loginByToken } from '../actions';
import { isUserAuthenticatedSelector } from '../selectors/session';
import { User } from '../User';
import { authenticationSagas } from '.';

const platform = prepareTestPlatform();
let session: TestSession;
const alert = jest.spyOn(Alert, 'alert').mockReturnValue();

async function logIn(...link: Parameters<typeof loginByToken>): Promise<boolean> {
  session.store.dispatch(loginByToken(...link));
  while (session.store.getState().flags.LOGIN_SERVICE_LOADING) await createTimeout(5);
  return isUserAuthenticatedSelector(session.store.getState());
}

beforeEach(async () => {
  session = await startTestStore(authenticationSagas);
  User.subdomain = null;
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockReturnValue();
});

test('the edition of one company lets in nobody from another', async () => {
  WhiteLabelConfig.app.whiteLabel = true;
  expect(await logIn('welcome1', 'aws')).toBe(false);

  await platform.reset();
  User.subdomain = 'acme';
  expect(await logIn('welcome1', 'aws')).toBe(true);
  WhiteLabelConfig.app.whiteLabel = false;
});

const PREPROD = 'https://preprod.palvex.example/home';
const SUPPORT = 'https://support.palvex.example/home';

test.each([
  ['production', 'prod', undefined, undefined],
  ['production', 'preprod', PREPROD, 'preproduction-aws'],
  ['production', 'preprod', SUPPORT, 'support-aws'],
  ['support-aws', 'preprod', SUPPORT, undefined],
  ['dockwell', 'preprod', PREPROD, undefined],
  ['dockwell', 'prod', undefined, 'production'],
])('in %s a developer is warned of a link of "%s" from %p: %p', async (own, code, origin, warned) => {
  session.store.dispatch(own === 'production' ? activateDeveloperMode() : storeEnv(own));
  await logIn('spent', 'aws', code, origin);
  const text = `The environment "${warned}" does not match the one selected in the app "${own}"`;
  expect(alert.mock.calls).toEqual(warned ? [['Warning', text]] : []);
});
