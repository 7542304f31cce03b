/*
 * Sends each text through removeSecrets as part of a small report and compares the whole result,
 * so the words around a secret have to survive as well.
 */
import { removeSecrets } from './secrets';

// A value that opens with a bracket is taken up to the end of the text, so the row with "tokens"
// loses its last brace too. After "code" a number of up to three digits stays, as 404 does, while
// 483920 goes.
test.each([
  ['GET https://acme.example/a/b?sig=s3cret#s3cret failed', 'GET https://acme.example/a/b failed'],
  ['{"url":"/a?sig=s3cret","page":2}', '{"url":"/a","page":2}'],
  ['{"form":{"newPassword":"s3cret \\"quoted\\"","name":"Ada"}}', '{"form":{"newPassword":[removed],"name":"Ada"}}'],
  ['{"tokens":["s3cret","s3cret"]}', '{"tokens":[removed]'],
  ['Wrong access_token: Bearer s3cret, try again', 'Wrong access_token: Bearer [removed], try again'],
  ['name=Ada&loginCode=483920&page=2', 'name=Ada&loginCode=[removed]&page=2'],
  ['isFull with salt=s3cret&period=pm', 'isFull with salt=[removed]&period=pm'],
  ['GET /mobiles/getQrCodeUserInfos/s3cret?type=biometrics', 'GET /mobiles/getQrCodeUserInfos/[removed]'],
  [
    '{"url":"https://acme.example/mw/users/isTwoAuthValid/483920"}',
    '{"url":"https://acme.example/mw/users/isTwoAuthValid/[removed]"}',
  ],
  ['No size at https://acme.example/files/k3y/My%20film.mp4?sig=a/b', 'No size at [removed].mp4'],
  ['There is no file at file:///data/7/Ada on a ladder.jpeg', 'There is no file at [removed].jpeg'],
  ['The file “Ada on a ladder.jpeg” has gone', 'The file “[removed].jpeg” has gone'],
  ['at send (https://acme.example/js/index-0c2f.js:1:2)', 'at send (https://acme.example/js/index-0c2f.js:1:2)'],
  ['HTTP Client Error with status code: 404. Why?', 'HTTP Client Error with status code: 404. Why?'],
])('%s', (text, cleaned) => {
  // The text stands both directly in the report and inside a nested list, which is cleaned only by
  // copying down to it.
  const report = { message: text, exception: { values: [{ type: 'Error', value: text }] } };
  expect(removeSecrets(report)).toEqual({
    message: cleaned,
    exception: { values: [{ type: 'Error', value: cleaned }] },
  });
});
