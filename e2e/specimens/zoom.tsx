import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRZoomView } from '@/components/media/TRZoomView/TRZoomView';
import type { StoryGroup } from '@/playground/types';

const PICTURE = { uri: `${location.origin}/pictures/acme/course-world.png` };

const picture = <TRImage source={PICTURE} width="100%" height="100%" aria-label="The world" />;

/** What it shows can still be pressed. */
function Pressable() {
  const [presses, setPresses] = useState(0);
  return (
    <>
      <TRZoomView maxScale={3} style={styles.frame} testID="limited">
        <TRTouchableOpacity
          role="button"
          aria-label="Press the world"
          testID="limited-button"
          onPress={() => setPresses(presses + 1)}
          style={styles.filling}
        >
          {picture}
        </TRTouchableOpacity>
      </TRZoomView>
      <TRStyledText type="s">{`Presses: ${presses}`}</TRStyledText>
    </>
  );
}

const group: StoryGroup = {
  name: 'Zoom',
  variants: [
    {
      name: 'without a limit',
      render: () => (
        <TRZoomView style={styles.frame} testID="free">
          {picture}
        </TRZoomView>
      ),
    },
    { name: 'up to three times', render: () => <Pressable /> },
  ],
};

export default group;

const styles = StyleSheet.create({ frame: { width: 300, height: 200 }, filling: { height: '100%' } });
