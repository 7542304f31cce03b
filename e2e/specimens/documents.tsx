import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { downloadFile } from '@/modules/media/files';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { Choice } from '@/playground/Choice';
import type { StoryGroup } from '@/playground/types';
import { TRStepDocumentStep } from '@/screens/Step/players/document/TRStepDocumentStep';
import { defaultColors } from '@/theme/colors';

const FOLDER = 'documents/step';

/** Where each comes from. */
const DOCUMENTS = {
  'handbook.pdf': '/demo/handbook.pdf',
  'scan.pdf': '/demo/scan.pdf',
  'helmet.png': '/pictures/acme/course-safety.png',
  'photo.heic': '/demo/photo.heic',
  // From an older Windows program.
  'note.txt': `data:text/plain,${encodeURIComponent('Close the gate.\n\nThe last one turns off the light of the caf')}%E9.`,
  'talk.m4a': '/demo/film.mp4',
  'drill.mp4': '/demo/film.mp4',
  'letter.docx': 'data:,A letter',
};

async function download(): Promise<string> {
  await files.makeFolder(FILE_SYSTEM_PATH + FOLDER);
  const stored = await Promise.all(
    Object.entries(DOCUMENTS).map(([name, address]) =>
      downloadFile(new URL(address, location.origin).href, `${FILE_SYSTEM_PATH}${FOLDER}/${name}`),
    ),
  );
  return `${stored.filter(Boolean).length} on the device`;
}

/** As a learner sees them on a train. */
function Documents() {
  const [result, setResult] = useState('');
  const [shown, setShown] = useState<string>();
  return (
    <>
      <TRButton text="Download" onPress={() => void download().then(setResult)} />
      <TRStyledText role="status">{result}</TRStyledText>
      <View style={styles.row} role="radiogroup">
        {Object.keys(DOCUMENTS).map((name) => (
          <Choice key={name} label={name} isChosen={name === shown} onPress={() => setShown(name)} />
        ))}
      </View>
      <View style={styles.step}>
        {shown && <TRStepDocumentStep key={shown} isConnected={false} content={{ systemUri: `${FOLDER}/${shown}` }} />}
      </View>
    </>
  );
}

const group: StoryGroup = { name: 'Documents', variants: [{ name: 'without a network', render: () => <Documents /> }] };

export default group;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  step: { height: 480, borderWidth: 1, borderColor: defaultColors.foundations.outlineCards },
});
