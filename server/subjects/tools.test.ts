import { callAsApp, signInLearner, signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform } = preparePlatform();

test('a tool takes what the platform has signed, as it is and once', async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme');
  const launch = async () => {
    const answer = await callAsApp(`${platform.url}/mw/step_h5p/1713?visualization=true`, 'acme', bearer);
    const { launch_url, launch_data, signature } = await answer.json();
    const fields = { ...launch_data, oauth_signature: signature };
    return async (changed: Record<string, string> = {}, address = launch_url) =>
      (await fetch(address, { method: 'POST', body: new URLSearchParams({ ...fields, ...changed }) })).status;
  };
  const send = await launch();
  expect(await send({ user_id: '1' })).toBe(401);
  expect(await send({}, `${platform.packagesUrl}/tool/checklists`)).toBe(401);
  expect(await send()).toBe(200);
  expect(await send()).toBe(401);
  expect(await (await launch())()).toBe(200);
});

test('only a learner with a token of the mobile API is led on to a tool', async () => {
  const { bearer, mobileToken } = await signInToApis(platform.url);
  const open = async (step: number, token: string) =>
    (await fetch(`${platform.url}/api-mobile/lti/resource-link-request/${step}?bearer=${token}`)).status;
  const ownToken = bearer.replace('Bearer ', '');
  expect(
    await Promise.all([open(1715, mobileToken), open(1715, ''), open(1715, ownToken), open(11, mobileToken)]),
  ).toEqual([200, 401, 401, 404]);
});
