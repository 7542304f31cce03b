import { validateEmail } from './emails';

test.each([
  ['Ada.Lovelace@Post.Example', true],
  ['"ada lovelace"@post.example', true],
  ['ada@[127.0.0.1]', true],
  ['ada@post.e', false],
  ['ada..lovelace@post.example', false],
  ['ada lovelace@post.example', false],
  ['ada@post.example ', false],
  [undefined, false],
])('"%s" is an address: %p', (text, isValid) => {
  expect(validateEmail(text)).toBe(isValid);
});
