import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { FileSizeUnit, getFileSize } from './fileSize';

const server = createServer(({ url, method }, response) => {
  if (url === '/file' && method === 'HEAD') response.setHeader('Content-Length', 1572864);
  response.statusCode = url === '/missing' ? 404 : 200;
  response.end();
});
let address = '';

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => void server.close());

test('the size of a remote file is read from its headers alone', async () => {
  expect(await getFileSize(`${address}/file`)).toBe(1.5);
  expect(await getFileSize(`${address}/file`, FileSizeUnit.KB)).toBe(1536);
});

test('a size that the server does not tell is null', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  expect(await getFileSize('')).toBeNull();
  expect(await getFileSize(`${address}/missing`)).toBeNull();
  expect(error).not.toHaveBeenCalled();

  expect(await getFileSize('http://127.0.0.1:1/file')).toBeNull();
  expect(error).toHaveBeenCalledWith('Error getting file size', expect.any(String));
});
