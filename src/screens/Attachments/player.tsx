import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRAudioPlayer } from '@/components/players/TRAudioPlayer/TRAudioPlayer';
import { BACKGROUND_COLOR } from '@/components/players/TRVideoPlayer/constants';
import { TRVideoPlayer } from '@/components/players/TRVideoPlayer/TRVideoPlayer';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Spacing } from '@/theme/Spacing';

// What plays the films and recordings of answers.

export const SoundPlayer = ({ src }: { src: string }) => (
  <TRAudioPlayer src={src} primary={useCustomizationColors().primary} />
);

/** As large as the room that is left for it. */
export function FilmPlayer({ uri }: { uri: string }) {
  const [size, setSize] = useState<{ width: number; height: number }>();
  return (
    <View onLayout={({ nativeEvent: { layout } }) => setSize(layout)} style={styles.room}>
      {size && (
        <TRVideoPlayer
          videoProps={{ source: { uri } }}
          style={size}
          sliderContainerStyle={styles.slider}
          testID="answer-film"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, backgroundColor: BACKGROUND_COLOR },
  slider: { paddingHorizontal: Spacing.NORMAL_PADDING, backgroundColor: BACKGROUND_COLOR },
});
