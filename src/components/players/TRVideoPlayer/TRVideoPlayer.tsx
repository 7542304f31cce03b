import { useRef, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { t } from '@/i18n/i18n';
import { storeSelectedSubtitle } from '@/modules/actionHistory/actions';
import { subtitleSelector } from '@/modules/actionHistory/selectors';
import type { Orientation } from '@/platform/orientation/types';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { LeftToRight } from '@/platform/textFields';
import { VideoView } from '@/platform/video/VideoView';
import { defaultColors } from '@/theme/colors';
import { doNothing } from '@/utils/doNothing';
import { Controls } from './Controls';
import { PlaybackStates, SIZES, TAP_ZONES } from './constants';
import { SeekSign } from './SeekSign';
import { VideoSettings } from './settings/VideoSettings';
import { VideoSubtitles } from './subtitles/VideoSubtitles';
import { TapZone } from './TapZone';
import { TimeRow } from './TimeRow';
import type { TRVideoPlayerProps } from './types';
import { useControls } from './useControls';
import { useFullscreen } from './useFullscreen';
import { usePlayback } from './usePlayback';

interface SubtitlePlace {
  height: number;
  orientation: Orientation;
  isFullscreen: boolean;
  areControlsVisible: boolean;
  barPadding: unknown;
}

/** How far the subtitles stand above the lower edge: clear of the controls while these are there. */
function getSubtitleBottom({
  height,
  orientation,
  isFullscreen,
  areControlsVisible,
  barPadding,
}: SubtitlePlace): number {
  if (orientation === 'landscape') return SIZES.subtitleEdge;
  if (isFullscreen) return areControlsVisible ? height / 6 : SIZES.subtitleEdge;
  if (areControlsVisible) return height / 4;
  return typeof barPadding === 'number' ? 16 + barPadding : height / 8;
}

/** A film with the app's own controls. They stand in the same order in every language: left is back. */
export function TRVideoPlayer(props: TRVideoPlayerProps) {
  const {
    fullscreen,
    settings,
    subtitles = [],
    isForwardingVideosRestricted = false,
    style: {
      width = Dimensions.get('window').width,
      height = Dimensions.get('screen').height,
      videoBackgroundColor = defaultColors.black,
    } = {},
    sliderContainerStyle,
    textStyle,
    testID = 'video-player',
  } = props;
  const dispatch = useDispatch();
  const orientation = useScreenOrientation();
  const sheet = useRef<SheetHandle>(null);
  const [areSettingsOpen, setSettingsOpen] = useState(false);
  const [lastSkip, setLastSkip] = useState({ count: 0, isForward: false });
  const isFullscreen = fullscreen?.inFullscreen === true;
  useFullscreen(isFullscreen, fullscreen?.exitFullscreen ?? doNothing);

  const film = usePlayback({ ...props, onEnd: () => controls.show() });
  const { state, duration, isWaiting } = film;
  const controls = useControls({
    ...props,
    mayHide: state === PlaybackStates.Playing && !areSettingsOpen,
    isWaiting: state === PlaybackStates.Buffering,
    isFullscreen,
  });
  const label = useSelector(subtitleSelector);
  const subtitle = subtitles.find((track) => track.label === label);

  const box = { width, height, backgroundColor: videoBackgroundColor };
  if (film.errorText !== undefined) {
    return (
      <View style={[styles.error, box]} testID={testID}>
        <TRStyledText align="center" color={defaultColors.foundations.white} style={textStyle}>
          {film.errorText}
        </TRStyledText>
      </View>
    );
  }

  const skip = (direction: 1 | -1) => {
    if (film.skip(direction)) setLastSkip(({ count }) => ({ count: count + 1, isForward: direction > 0 }));
  };
  const skipByTap = (direction: 1 | -1) => {
    if (!isWaiting && state !== PlaybackStates.Ended) skip(direction);
  };
  const zone = TAP_ZONES[orientation];
  return (
    <>
      <LeftToRight style={[box, inBrowser, isFullscreen && styles.filling]}>
        <VideoView
          key={film.elementKey}
          ref={film.video}
          aria-label={t('accessibility.video_player.video')}
          onError={film.onError}
          onFirstPicture={film.onFirstPicture}
          onStatus={film.onStatus}
          poster={film.poster}
          style={StyleSheet.absoluteFill}
          testID={testID}
        />
        <View
          onResponderRelease={controls.toggle}
          onStartShouldSetResponder={() => true}
          style={StyleSheet.absoluteFill}
          testID="video-player-picture"
        />
        <TapZone
          onDoubleTap={() => skipByTap(-1)}
          onTap={controls.toggle}
          ripple={zone.ripple}
          style={{ start: 0, width: zone.width }}
          testID="video-player-left-edge"
        />
        <TapZone
          onDoubleTap={() => skipByTap(1)}
          onTap={controls.toggle}
          ripple={zone.ripple}
          style={{ end: 0, width: zone.width }}
          testID="video-player-right-edge"
        />
        {lastSkip.count > 0 && <SeekSign key={lastSkip.count} isForward={lastSkip.isForward} width={zone.width} />}
        {subtitle?.file && (
          <View
            style={[
              styles.subtitles,
              {
                bottom: getSubtitleBottom({
                  height,
                  orientation,
                  isFullscreen,
                  areControlsVisible: controls.isVisible,
                  barPadding: sliderContainerStyle?.paddingBottom,
                }),
              },
            ]}
          >
            <VideoSubtitles currentTime={film.position} fileUrl={subtitle.file} />
          </View>
        )}
        <Controls
          activityIndicator={props.activityIndicator}
          fullscreen={fullscreen}
          header={props.header}
          isVisible={controls.isVisible}
          isWaiting={isWaiting}
          mayGoForward={!isForwardingVideosRestricted}
          onFocus={controls.show}
          onOpenSettings={settings?.visible ? () => sheet.current?.show() : undefined}
          // A key reaches the buttons while they are hidden.
          onPlay={controls.isVisible ? film.togglePlay : controls.show}
          onSkip={skip}
          opacity={controls.opacity}
          sliderContainerStyle={sliderContainerStyle}
          state={state}
        >
          <TimeRow
            duration={duration}
            isDisabled={isForwardingVideosRestricted || duration === 0}
            onSlidingComplete={film.endSlide}
            onSlidingStart={film.startSlide}
            position={film.position}
            slider={props.slider}
            textStyle={textStyle}
            timeVisible={props.timeVisible}
          />
        </Controls>
      </LeftToRight>
      <VideoSettings
        bottomSheetRef={sheet}
        currentRate={film.rate}
        currentSubtitle={subtitle}
        isFastForwardDisabled={isForwardingVideosRestricted}
        onChangedSettings={setSettingsOpen}
        onChangeRate={(rate) => {
          film.changeRate(rate);
          sheet.current?.hide();
        }}
        onChangeSubtitles={(track) => {
          dispatch(storeSelectedSubtitle(track?.label));
          sheet.current?.hide();
        }}
        subtitlesAvailable={subtitles}
      />
    </>
  );
}

/** Two quick taps neither select nor enlarge. */
const inBrowser: object = { WebkitUserSelect: 'none', touchAction: 'manipulation' };

const styles = StyleSheet.create({
  filling: { flex: 1, width: '100%' },
  error: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 },
  subtitles: { position: 'absolute', width: '100%', pointerEvents: 'none' },
});
