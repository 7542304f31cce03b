/*
 * Plays films through TRVideo in different set-ups: loaded on demand, restricted, streamed,
 * missing, reset and small. Most variants need only props, but the restricted one also holds a
 * handle for seeking and collects status reports. The on-press variant leaves the screen or emits
 * STOP_VIDEO on the EventBus, so that a player can be watched under both.
 */
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRVideo } from '@/components/media/TRVideo/TRVideo';
import type { PlaybackStatus, VideoHandle } from '@/platform/video/types';
import type { StoryGroup } from '@/playground/types';
import { EVENTS, EventBus } from '@/services/EventBus';
import { NavigationService } from '@/utils/navigation/NavigationService';

/**
 * Builds the address from the page's own origin, so the demo films follow whichever host serves
 * the page.
 */
const fromPlatform = (name: string) => `${location.origin}/demo/${name}`;

const FILM = fromPlatform('film.mp4');

/**
 * Gives the player a 16:9 frame, 180 high at a width of 320, and a label by which the group can be
 * found.
 */
const Box = ({ label, children }: { label: string; children: ReactNode }) => (
  <View role="group" aria-label={label} style={styles.box}>
    {children}
  </View>
);

const OnPress = () => (
  <>
    <Box label="On a press">
      <TRVideo uri={FILM} shouldLoadOnMount={false} />
    </Box>
    <TRButton
      text="Another screen"
      onPress={() => NavigationService.navigate('Error', { navigationBehavior: 'back' })}
    />
    <TRButton text="Stop all films" onPress={() => EventBus.emit(EVENTS.STOP_VIDEO)} />
  </>
);

/**
 * Starts at 5000 ms, so the buttons ask for one place before the start (2 s) and two after it (15
 * s and 20 s). seek takes milliseconds, hence the factor 1000.
 */
function Restricted() {
  const film = useRef<VideoHandle>(null);
  // Undefined until the first report, which the status line shows as 0 s. Positions are rounded
  // down: 5999 ms reads "5 s".
  const [status, setStatus] = useState<PlaybackStatus>();
  const [hasFinished, setFinished] = useState(false);
  const onStatus = (told: PlaybackStatus) => {
    setStatus(told);
    // Only ever set to true, so later reports without didJustFinish do not take "finished" away
    // while the variant is mounted.
    if (told.didJustFinish) setFinished(true);
  };
  return (
    <>
      <Box label="Restricted">
        <TRVideo
          uri={FILM}
          startPosition={5000}
          shouldPlay
          isMuted
          isForwardingVideosRestricted
          innerRef={film}
          customOnPlaybackStatusUpdate={onStatus}
        />
      </Box>
      <View style={styles.row}>
        {[2, 15, 20].map((second) => (
          <TRButton key={second} text={`To ${second} s`} onPress={() => film.current?.seek(second * 1000)} />
        ))}
      </View>
      <TRStyledText role="status">
        {`${Math.floor((status?.position ?? 0) / 1000)} s, ${hasFinished ? 'finished' : 'not finished'}`}
      </TRStyledText>
    </>
  );
}

const group: StoryGroup = {
  name: 'Films',
  variants: [
    { name: 'loaded by a press', render: OnPress },
    { name: 'restricted', render: Restricted },
    {
      name: 'of another site',
      // Holds no player itself: the press pushes the FullScreenVideo route, which is handed only
      // the url.
      render: () => (
        <TRButton
          text="A page of its own"
          onPress={() => NavigationService.push('FullScreenVideo', { url: fromPlatform('film.mp4') })}
        />
      ),
    },
    {
      name: 'a stream',
      render: () => (
        <Box label="Stream">
          <TRVideo uri={fromPlatform('film.m3u8')} isHls showDuration shouldPlay isMuted />
        </Box>
      ),
    },
    {
      name: 'missing',
      render: () => (
        <Box label="Missing">
          <TRVideo uri={fromPlatform('none.mp4')} />
        </Box>
      ),
    },
    {
      name: 'from its start again',
      // Begins 19 seconds in, so a return to the start is easy to tell from ordinary playback.
      render: () => (
        <Box label="Back to the start">
          <TRVideo
            uri={FILM}
            startPosition={19_000}
            shouldPlay
            resetOnFinish
            fromFullScreen
            useNativeControls={false}
          />
        </Box>
      ),
    },
    {
      name: 'small, on the whole screen',
      // Uses a plain View instead of Box because the size is fixed: 160 by 90 is also 16:9, but
      // does not grow with the screen.
      render: () => (
        <View role="group" aria-label="Whole screen" style={styles.small}>
          <TRVideo
            uri={FILM}
            displayOnlyInFullScreen
            isTheVideoInSmallSize
            useNativeControls={false}
            borderRadius={12}
          />
        </View>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  box: { aspectRatio: 16 / 9 },
  row: { flexDirection: 'row', gap: 12 },
  small: { width: 160, height: 90 },
});
