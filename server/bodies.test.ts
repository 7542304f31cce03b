import { readBody } from './bodies';

test('files of a form come through whole, beside fields that come several times', () => {
  const content = Buffer.from([0, 255, 13, 10, 45, 45, 10]);
  const head = (about: string) => `--b\r\ncontent-disposition: form-data; ${about}\r\n`;
  const body = Buffer.concat([
    Buffer.from(`${head('name="ids[]"')}\r\n1\r\n${head('name="ids[]"')}\r\n2\r\n`),
    Buffer.from(`${head('name="file"; filename="été.png"')}content-type: image/png\r\n\r\n`),
    content,
    Buffer.from('\r\n--b--\r\n'),
  ]);
  expect(readBody('multipart/form-data; boundary=b', body)).toEqual({
    'ids[]': ['1', '2'],
    file: { filename: 'été.png', type: 'image/png', content },
  });
  expect(readBody('multipart/form-data; boundary=b', body.subarray(0, -9))).toBe(body.subarray(0, -9).toString());
});
