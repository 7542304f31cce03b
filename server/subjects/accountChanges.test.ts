import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

type Form = Record<string, string>;

const { platform, control } = preparePlatform();

const signIn = async (username: string, password?: string) =>
  (await signInLearner(`${platform.url}/mw`, 'acme', username, password)).bearer;

const put = (path: string, bearer: string, form: Form) =>
  fetch(`${platform.url}/mw${path}`, {
    method: 'PUT',
    headers: { Authorization: bearer, 'X-Subdomain': 'acme' },
    body: new URLSearchParams(form),
  });

const UNDECIDED = {
  email: 'uma.keller@post.example',
  firstname: 'Uma',
  lastname: 'Keller',
  timezone: 'Europe/London',
  phonenumber: '',
  description: '',
};

test.each<[string, Form, boolean, string | undefined]>([
  ['only the time zone, and a closed site stays', {}, false, undefined],
  ['only the time zone, where all else is locked', {}, true, undefined],
  ['the name, where it is locked', { firstname: 'Una' }, true, 'Only the time zone can be changed here'],
  ['a site, where it is locked', { 'customfield-2': '21' }, true, 'Only the time zone can be changed here'],
  ['a closed site', { 'customfield-2': '23' }, false, '"Site" has no such choice'],
  ['a team that nobody knows', { 'customfield-4-text_dropdown': 'Choir' }, false, '"Team" has no such choice'],
  ['no number', { 'customfield-1': '' }, false, '"Employee number" is missing'],
])('somebody changes %s', async (_, change, isLocked, error) => {
  const section = 'authenticationregistration';
  await control.changeSetting({ company: 'acme', section, key: 'allow_personal_data_editing', value: !isLocked });
  const bearer = await signIn('undecided');
  const answer = await put('/users/current', bearer, { ...UNDECIDED, ...change });
  expect([answer.status, await answer.json()]).toEqual(error ? [400, { error }] : [200, UNDECIDED]);

  const path = `${platform.url}/mw/customfields/getCustomfieldsForUserAccount/14`;
  const { customfields } = await (await callAsApp(path, 'acme', bearer)).json();
  expect(customfields[1]).toMatchObject({ selectedValue: 'Ghent (closed)' });
});

test('a new password keeps to the rules, and is the one that signs in', async () => {
  const bearer = await signIn('learner');
  const change = async (password: string, again = password, current = 'learner-1') =>
    (await put('/users/modifyPassword', bearer, { password, 'current-password': current, password_again: again }))
      .status;
  const refused = [
    ['abc-1'],
    ['abcdefgh1'],
    ['aaaabcd-1'],
    ['qwerty-123'],
    ['learner-1'],
    ['new-word-1', 'new-word-2'],
    ['new-word-1', 'new-word-1', 'wrong'],
  ] as const;
  for (const [password, again, current] of refused)
    expect([password, await change(password, again, current)]).toEqual([password, 400]);

  expect(await change('new-word-1')).toBe(200);
  expect([await signIn('learner'), await signIn('learner', 'new-word-1')]).toEqual([
    'Bearer undefined',
    expect.stringMatching(/^Bearer \w{64}$/),
  ]);
  expect(await change('learner-1', 'learner-1', 'new-word-1')).toBe(400);
});
