import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRCamera } from '@/components/media/TRCamera/TRCamera';
import type { StoryGroup } from '@/playground/types';

function Reader() {
  const [isActive, setActive] = useState(true);
  const [codes, setCodes] = useState<string[]>([]);
  return (
    <>
      <View style={styles.box}>
        <TRCamera isActive={isActive} onCodeScanned={(text) => setCodes((heard) => [...heard, text])} />
      </View>
      <TRButton text={isActive ? 'Switch off' : 'Switch on'} onPress={() => setActive(!isActive)} />
      <TRStyledText role="status">{`${codes.length} codes, the last one "${codes.at(-1) ?? ''}"`}</TRStyledText>
    </>
  );
}

const group: StoryGroup = { name: 'Camera', variants: [{ name: 'reads QR codes', render: Reader }] };

export default group;

const styles = StyleSheet.create({ box: { aspectRatio: 1 } });
