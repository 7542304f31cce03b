import { findRecipients } from './mail';

// The platform puts first and last names together, also where one of them is missing.
const users = ['Li Na', 'Lina Berg', ' Sukarno', 'Zoe\u0308 Lind'].map((label, value) => ({ label, value }));

test.each([
  ['', []],
  ['l', []],
  ['li', ['Li Na']],
  ['li ', ['Li Na']],
  ['lin', ['Lina Berg', 'Zoe\u0308 Lind']],
  ['zo\u00EB', ['Zoe\u0308 Lind']],
])('%j finds %j', (text, names) => {
  expect(findRecipients(users, text, []).map(({ label }) => label)).toEqual(names);
});
