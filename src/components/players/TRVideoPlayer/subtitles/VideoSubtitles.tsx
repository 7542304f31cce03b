import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { useIsConnected } from '@/modules/connection/selectors';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { backgroundColorOpacity, defaultColors } from '@/theme/colors';
import { stripQueryString } from '@/utils/addresses';
import { getErrorMessage } from '@/utils/errors';
import { type Followed, useValue } from '@/utils/value';
import { findText } from './findText';
import { type Cue, subtitleParser } from './subtitleParser';

interface VideoSubtitlesProps {
  /** In milliseconds. */
  currentTime: Followed<number>;
  fileUrl: string;
}

/** Those of the file that was asked for last. A failure leaves the former ones, and a change of the network tries again. */
function useCues(fileUrl: string): Cue[] {
  const isConnected = useIsConnected();
  const [cues, setCues] = useState<Cue[]>([]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: The file is asked for anew when the network changes.
  useEffect(() => {
    let isLast = true;
    subtitleParser(fileUrl).then(
      (loaded) => isLast && setCues(loaded),
      (error) => console.warn('No subtitles', stripQueryString(fileUrl), getErrorMessage(error)),
    );
    return () => {
      isLast = false;
    };
  }, [fileUrl, isConnected]);
  return cues;
}

/** What is said in the film at this moment. */
export function VideoSubtitles({ currentTime, fileUrl }: VideoSubtitlesProps) {
  const text = findText(useCues(fileUrl), useValue(currentTime));
  const isLandscape = useIsLandscape();
  const { screenWidth } = useScreenDimensions();
  if (!text) return null;
  return (
    <View style={{ paddingHorizontal: isLandscape || device.isTablet() ? screenWidth / 4 : 32 }}>
      <View style={styles.box}>
        <TRStyledText
          type={device.isTablet() ? 'xxl' : 'm'}
          align="center"
          color={defaultColors.foundations.white}
          testID="video-subtitles-text"
        >
          {text}
        </TRStyledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignSelf: 'center', padding: 8, backgroundColor: backgroundColorOpacity(defaultColors.black, 0.8) },
});
