import { LEARNER } from './scenarios/standard/users';
import { LANGUAGES } from './subjects/languages';
import { listTrainingTypes, nameFor } from './userTexts';

test.each([
  ['ja-JP', '午後', '仮想クラスルーム'],
  ['pt-BR', 'Tarde', 'Sala de aula virtual'],
  ['xx-XX', 'Afternoon', 'Virtual classroom'],
])('whoever has chosen %s reads "%s" and "%s"', (locale, halfDay, label) => {
  const user = { ...LEARNER, locale };
  expect(nameFor(user, 'pm')).toBe(halfDay);
  expect(listTrainingTypes(user)).toContainEqual({ value: 'remote', label });
});

test('every language that can be chosen has names of its own', () => {
  const inEnglish = nameFor(LEARNER, 'pm');
  const others = LANGUAGES.filter(
    ({ culture }) => nameFor({ ...LEARNER, locale: String(culture) }, 'pm') === inEnglish,
  );
  expect(others.map(({ culture }) => culture)).toEqual(['en-US']);
});
