/*
 * Times eight parallel calls that start with an expired token and prints the milliseconds. It sets
 * no limit for the time and checks only that there are eight answers.
 */
import { all, call } from 'typed-redux-saga';
import { AuthenticatedCallLegacy } from './AuthenticatedCallLegacy';
import { Communicate } from './Communicate';
import { startTestPlatform, startTestSession } from './middleware/testSession';

test('eight calls with an expired token', async () => {
  const platform = await startTestPlatform();
  const { run } = await startTestSession();
  await platform.expireTokens();

  // The clock starts when the session stands and the tokens have expired, so neither counts.
  const start = performance.now();
  const answers = await run(function* callEightTimes() {
    const calls = Array.from({ length: 8 }, () =>
      call(AuthenticatedCallLegacy, Communicate.sendWithToken, ['GET', '/mobiles/getCurrentUserLocale']),
    );
    return yield* all(calls);
  });
  process.stdout.write(`measured ${performance.now() - start}\n`);

  expect(answers).toHaveLength(8);
  await platform.close();
});
