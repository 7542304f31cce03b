import { files } from '.';
import { addPickedFile } from './pickedFiles';

test('a picked file is read in parts until its page has gone', async () => {
  const uri = addPickedFile(new File(['a film'], 'film.mp4'));
  expect(await files.getSize(uri)).toBe(6);
  expect(await new Response(await files.readPart(uri, 2, 4)).text()).toBe('fi');

  const gone = uri.replace(/.$/, '');
  await expect(files.getSize(gone)).rejects.toThrow('No picked file');
  await expect(files.readPart(gone, 0, 1)).rejects.toThrow('No picked file');
});
