import { executeRequest } from '@/modules/apiCall';
import { storeFrontUrl } from '@/modules/authentication/actions';
import { Communicate } from '@/modules/Communicate';
import { isUnanswered } from '@/platform/http';
import { prepareTestPlatform, startTestSession } from './testSession';

const LOCALE = '/mobiles/getCurrentUserLocale';
const CONTEXT = '/users/get-user-tggl-context';

const platform = prepareTestPlatform();

test.each([
  ['a gateway gives up', 504, '<html>', true],
  ['the platform cannot do the work', 504, { error: 'busy' }, false],
  ['a page refuses', 404, '<html>', false],
])('when %s, the failures of both APIs say whether the work may be done', async (_, status, body, isOpen) => {
  const { store } = await startTestSession();
  store.dispatch(storeFrontUrl(platform.url));
  for (const path of [`/mw${LOCALE}`, `/api-mobile${CONTEXT}`]) {
    await platform.addFault({ method: 'GET', path, status, body });
  }
  const calls = [
    Communicate.sendWithToken('GET', LOCALE, null, { accessToken: null }, 'acme'),
    executeRequest({ endpoint: CONTEXT }),
  ];
  const outcomes = await Promise.allSettled(calls);
  expect(outcomes.map((outcome) => 'reason' in outcome && isUnanswered(outcome.reason))).toEqual([isOpen, isOpen]);
});
