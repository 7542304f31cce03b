import { expect, test } from '@playwright/test';
import { startPlatform } from '../server/startPlatform';
import { learnTours } from './learnTours';
import type { System } from './phone/nativeSources';
import { hold } from './phone/person';
import { startPhone } from './phone/startPhone';

const SYSTEMS: System[] = ['android', 'ios'];

/** Once round all tabs, and what is there. */
const ROUND = [
  ['Community', 'The canteen is closed on Monday.'],
  ['My Learning', 'Discover tailor-made paths'],
  ['Catalogue', 'Filters'],
  ['Profile', 'Settings'],
  ['Home', 'Start boost'],
];

/**
 * What leads to a page of each area, and what is there. The first way of a user begins at Home, each other one where
 * the former one ends, or with a link.
 */
const WAYS = {
  learner: [
    ...ROUND,
    // Now with all of them behind it.
    ...ROUND,
    ['See more: Upcoming classroom sessions', 'Driving'],
    ['/community/talk/12', 'Write your message'],
    ['Profile', 'Settings', 'Edit my profile'],
    ['My Learning', 'Boost', 'What is Boost?'],
    ['/catalog/training/18', 'Reviews', '4.2 out of 5'],
    ['/training/view/108', 'Steps', 'Types', 'Full screen'],
    ['/training/view/160', 'Steps', 'Download: Map', 'Step successfully downloaded'],
  ],
  mindful: [['6questions to answer', "Let's go", 'What cools a burn best?']],
};

for (const system of SYSTEMS) {
  test(`the app on ${system} shows its pages, and starts again with what it has saved`, async () => {
    const platform = await startPlatform();
    const url = platform.url.replace('localhost', '127.0.0.1');
    const start = (user: string) => {
      const build = { EDITION: 'companies', PLATFORM_URL: url };
      const phone = startPhone(system, test.info().outputPath(user), build);
      return { ...phone, ...hold(phone) };
    };

    for (const [user, ways] of Object.entries(WAYS)) {
      await learnTours(platform.url, user);
      const { type, press, emit, see, rest, errors, kill } = start(user);
      await type('What is your platform URL?', 'acme');
      await press('Validate');
      await type('Login', user);
      await type('Password', `${user}-1`);
      await press('Connection');
      for (const way of ways) {
        for (const step of way.slice(0, -1)) {
          if (step.startsWith('/')) emit('url', { url: url + step });
          else await press(step);
        }
        await see(String(way.at(-1)));
        await rest();
      }
      expect(errors).toEqual([]);
      kill();
    }
    await platform.close();

    const { press, see, errors } = start('learner');
    for (const name of ['My Learning', 'Downloads', 'Underground', 'Map']) await press(name);
    await see('The red one takes you from the harbour');
    expect(errors.filter((text) => !text.includes('fetch failed'))).toEqual([]);
  });
}

test('the app starts on the phone of a developer', async () => {
  const phone = startPhone('android', test.info().outputPath('developer'), { EDITION: 'companies' }, 'debug');
  await hold(phone).see('What is your platform URL?');
});
