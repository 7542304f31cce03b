/*
 * Opens the document picker, the library or the camera from four buttons and shows what came back.
 * Each entry turns the answer of its picker into a list of upload files, which a shared handler
 * appends to the files taken so far and describes in the status. The last file is previewed if it
 * is a picture or a film.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { getDocument, launchCamera, launchImageLibrary } from '@/modules/media/pickers';
import type { UploadFile } from '@/modules/media/types';
import { formatDocument, formatFile } from '@/modules/media/uploadFiles';
import { PictureView } from '@/platform/pictures/PictureView';
import type { StoryGroup } from '@/playground/types';

const FILM_LIMIT = 3;

/** The result of each press, and what was taken so far. */
function Pickers() {
  const [fileList, setFileList] = useState<UploadFile[]>([]);
  const [result, setResult] = useState('');

  // The status says "waiting" until the picker settles. An empty list adds no files and is
  // reported as "nothing".
  const pick = (choose: () => Promise<UploadFile[]>) => async () => {
    setResult('waiting');
    const files = await choose();
    setFileList((former) => [...former, ...files]);
    setResult(files.length > 0 ? files.map(({ fileRealName, type }) => `${fileRealName} (${type})`).join() : 'nothing');
  };
  // Takes nothing, a single file or a list: the first becomes an empty list, and flat() turns
  // [file] and [[a, b]] into plain lists alike.
  const toFiles = (picked: Awaited<ReturnType<typeof launchImageLibrary>>) => [picked ?? []].flat().map(formatFile);
  // Built anew on each render, so the next press passes on the files that were taken before.
  const common = { fileList, displayError: true };
  // The keys are also the labels of the buttons.
  const pickers = {
    Documents: async () => ((await getDocument({ fileList, multiple: true })) ?? []).map(formatDocument),
    Library: async () => toFiles(await launchImageLibrary({ ...common, mediaType: 'mixed', selectionLimit: 0 })),
    Photo: async () => toFiles(await launchCamera({ ...common, mediaType: 'photo' })),
    Film: async () => toFiles(await launchCamera({ ...common, mediaType: 'video', durationLimit: FILM_LIMIT })),
  };
  // Undefined while the list is empty, in which case neither preview is drawn.
  const last = fileList.at(-1);
  return (
    <>
      {Object.entries(pickers).map(([name, choose]) => (
        <TRButton key={name} text={name} onPress={pick(choose)} />
      ))}
      <TRStyledText role="status">{result}</TRStyledText>
      <View style={styles.box}>
        {last?.type === 'image' && <PictureView source={{ uri: last.uri }} aria-label="Picked" style={styles.box} />}
        {last?.type === 'video' && <video src={last.uri} controls muted data-testid="film" width="100%" />}
      </View>
    </>
  );
}

const group: StoryGroup = {
  name: 'Pickers',
  variants: [{ name: 'of documents, pictures and films', render: Pickers }],
};

export default group;

const styles = StyleSheet.create({ box: { aspectRatio: 4 / 3 } });
