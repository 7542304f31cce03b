import {
  arePasswordsMatching,
  checkPassword,
  getPasswordErrorMessage,
  getPasswordRequirementsMessage,
  type PasswordType,
  validatePasswords,
} from './passwords';

test.each<[PasswordType, string, ReturnType<typeof checkPassword>]>([
  ['simple', 'abc defg', true],
  ['simple', 'abcdefg', 'too_short'],
  ['simple', 'a'.repeat(51), 'too_long'],
  ['alphanum', 'abcdefgh', 'no_num'],
  ['alphanum', '12345678', 'no_letter'],
  ['alphanum', 'abcdefg1', true],
  ['special', 'abcdefg1.', 'no_special'],
  ['special', 'abcdefg-1', true],
])('by the policy "%s" the password "%s" is %p', (type, password, outcome) => {
  expect(checkPassword(8, type, password, password)).toBe(outcome);
});

test('two texts that differ are told apart first, blanks included', () => {
  expect(checkPassword(8, 'simple', 'abc', 'abc ')).toBe('mismatch');
  expect(arePasswordsMatching('abc', 'abc ')).toBeNull();
  expect(arePasswordsMatching('abc', 'abd')).toBe('Passwords do not match');
});

test('whoever chooses a password reads the whole policy', () => {
  expect(getPasswordErrorMessage(8, 'alphanum', 'a'.repeat(51), 'a'.repeat(51))).toBe(
    'Password must contain at least 8 characters. Password must contain at least one letter and one numeric character.',
  );
  expect(getPasswordErrorMessage(8, 'alphanum', 'abcdefg1', 'abcdefg1')).toBe('');
});

test.each<[string, PasswordType | undefined, string | undefined]>([
  ['', undefined, undefined],
  ['  ', 'simple', 'Please fill in this field'],
  ['abcde-1', 'special', 'Password must contain at least 8 characters.'],
  ['abcdefgh', 'alphanum', 'Password must contain at least one letter and one numeric character.'],
  ['aabbccdd', 'simple', ''],
  ['aaabbccd', 'simple', 'Password must not contain characters repeated more than 2 times consecutively'],
])('what the password "%s" lacks by the policy %p: %p', (password, type, message) => {
  expect(getPasswordRequirementsMessage(password, type, 8, 2)).toBe(message);
});

test('two new passwords are judged together, once the first one is begun', () => {
  expect(validatePasswords('', 'abc', 'special', 8, 3)).toEqual({});
  expect(validatePasswords('abc', 'abd', 'simple', 8)).toEqual({
    password: 'Password must contain at least 8 characters.',
    confirmPassword: 'Passwords do not match',
  });
  expect(validatePasswords('aaaabc-1', 'aaaabc-1 ', 'special', 8, 4)).toEqual({});
});
