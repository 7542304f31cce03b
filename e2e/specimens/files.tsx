/*
 * Tries out files kept under FILE_SYSTEM_PATH and files picked in the browser. One variant
 * downloads, deletes and plays a film at a fixed path; the other opens picked files and a stored
 * page through openFile. Folders are made before anything is downloaded into them.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRVideo } from '@/components/media/TRVideo/TRVideo';
import { deleteFile, downloadFile } from '@/modules/media/files';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { openFile } from '@/platform/fileViewer';
import type { StoryGroup } from '@/playground/types';

/**
 * Joined without a slash, so FILE_SYSTEM_PATH has to end with one.
 */
const FOLDER = `${FILE_SYSTEM_PATH}videos/step`;
const FILM = `${FOLDER}/film.mp4`;

async function download() {
  await files.makeFolder(FOLDER);
  return downloadFile(`${location.origin}/demo/film.mp4`, FILM);
}

/**
 * The player gets the path from the first render, whether or not the film has been downloaded.
 */
function Film() {
  const [result, setResult] = useState('');
  // Wraps a task as a press handler and shows what it resolves to. String makes even undefined
  // readable, as "undefined".
  const showResult = (work: () => Promise<unknown>) => () => void work().then((value) => setResult(String(value)));
  return (
    <>
      <TRButton text="Download" onPress={showResult(download)} />
      <TRButton text="Delete" onPress={showResult(() => deleteFile(FILM))} />
      <TRStyledText role="status">{result}</TRStyledText>
      <View role="group" aria-label="From the device" style={styles.film}>
        <TRVideo uri={FILM} startPosition={15_000} shouldPlay isMuted />
      </View>
    </>
  );
}

/**
 * Writes the number of localStorage entries into the title, so a numeric title shows that the
 * script ran and could read that storage.
 */
const PAGE = '<script>document.title = localStorage.length</script>';

/**
 * The same script in four wrappings; the .3dm file is given no type. Names must differ, since they
 * serve as keys.
 */
const PICKED = [
  new File([PAGE], 'page.html', { type: 'text/html' }),
  new File([`<svg xmlns="http://www.w3.org/2000/svg">${PAGE}</svg>`], 'drawing.svg', { type: 'image/svg+xml' }),
  new File([PAGE], 'unknown.3dm'),
  new File([PAGE], 'note.txt', { type: 'text/plain' }),
];

/** As if the learner had picked them, and one that lies on the device. */
function Opened() {
  // The initializer registers the files once per mount; calling addPickedFile in the body would do
  // so at every render.
  const [picked] = useState(() => PICKED.map((file) => ({ name: file.name, uri: addPickedFile(file) })));
  const openStored = async () => {
    await files.makeFolder(`${FILE_SYSTEM_PATH}documents`);
    const uri = `${FILE_SYSTEM_PATH}documents/stored.html`;
    await files.download(`${location.origin}/demo/headers`, uri);
    await openFile(uri);
  };
  return (
    <>
      {picked.map(({ name, uri }) => (
        <TRButton key={name} text={name} onPress={() => void openFile(uri)} />
      ))}
      <TRButton text="stored.html" onPress={() => void openStored()} />
    </>
  );
}

const group: StoryGroup = {
  name: 'Files',
  variants: [
    { name: 'a film on the device', render: Film },
    { name: 'opened elsewhere', render: Opened },
  ],
};

export default group;

const styles = StyleSheet.create({ film: { aspectRatio: 16 / 9 } });
