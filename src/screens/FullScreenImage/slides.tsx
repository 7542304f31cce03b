import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRZoomView } from '@/components/media/TRZoomView/TRZoomView';
import { BACKGROUND_COLOR } from '@/components/players/TRVideoPlayer/constants';
import { TRVideoPlayer } from '@/components/players/TRVideoPlayer/TRVideoPlayer';
import { t } from '@/i18n/i18n';
import type { VideoHandle } from '@/platform/video/types';
import { defaultColors } from '@/theme/colors';
import { decodeName } from '@/utils/decodeName';
import { INDEX_HEIGHT } from './Overlay';
import { FADE } from './useOverlay';

const MAX_SCALE = 3;

interface PictureSlideProps {
  uri: string;
  onTap: () => void;
  onPinch: (isPinching: boolean) => void;
}

export function PictureSlide({ uri, onTap, onPinch }: PictureSlideProps) {
  const [isLoading, setLoading] = useState(true);
  return (
    <TRZoomView
      maxScale={MAX_SCALE}
      onTap={onTap}
      onPinch={onPinch}
      overlay={isLoading && <TRLoader cover color={defaultColors.foundations.white} />}
      style={styles.picture}
      testID="file-fullscreen-picture"
    >
      <TRImage
        source={{ uri }}
        width="100%"
        height="100%"
        resizeMode="contain"
        onLoadEnd={() => setLoading(false)}
        aria-label={t('image')}
      />
    </TRZoomView>
  );
}

interface FilmSlideProps {
  url: string;
  width: number;
  height: number;
  isCurrent: boolean;
  isOverlayHidden: boolean;
  onShowOverlay: () => void;
}

export function FilmSlide({ url, width, height, isCurrent, isOverlayHidden, onShowOverlay }: FilmSlideProps) {
  const { bottom } = useSafeAreaInsets();
  const film = useRef<VideoHandle>(null);
  // Whoever comes to it, or leaves it, finds it at its start.
  useEffect(() => {
    if (!isCurrent) film.current?.stop();
  }, [isCurrent]);
  return (
    <TRVideoPlayer
      videoProps={{ source: { uri: decodeName(url) }, ref: film }}
      animation={{ fadeInDuration: FADE, fadeOutDuration: FADE }}
      settings={{ visible: true }}
      sliderContainerStyle={{
        paddingHorizontal: 16,
        paddingBottom: bottom + INDEX_HEIGHT,
        backgroundColor: BACKGROUND_COLOR,
      }}
      style={{ width, height }}
      isOverlayHidden={isOverlayHidden}
      onShowOverlay={onShowOverlay}
      testID="file-fullscreen-film"
    />
  );
}

const styles = StyleSheet.create({ picture: { flex: 1 } });
