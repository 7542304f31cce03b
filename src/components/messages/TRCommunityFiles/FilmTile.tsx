import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRVideo } from '@/components/media/TRVideo/TRVideo';
import { t } from '@/i18n/i18n';
import { Spacing } from '@/theme/Spacing';
import { decodeName } from '@/utils/decodeName';

interface FilmTileProps {
  url: string;
  width: number;
  height: number;
  isSmall: boolean;
  shouldLoadOnMount: boolean;
  onPress: () => void;
}

/** A still picture until the film is asked for. It then plays in place, and the next press is the owner's. */
export function FilmTile({ url, width, height, isSmall, shouldLoadOnMount, onPress }: FilmTileProps) {
  const [isLoaded, setLoaded] = useState(false);
  const uri = decodeName(url);
  return (
    <View style={{ width, height }} testID="message-film">
      <TRVideo
        key={uri}
        uri={uri}
        isMuted
        useNativeControls={false}
        resetOnFinish
        shouldLoadOnMount={shouldLoadOnMount}
        isTheVideoInSmallSize={isSmall}
        borderRadius={Spacing.BORDER_RADIUS}
        containerStyle={styles.film}
        customOnPlaybackStatusUpdate={() => setLoaded(true)}
      />
      {isLoaded && (
        <TRTouchableOpacity
          role="button"
          aria-label={t('accessibility.video_player.activate_fullscreen')}
          onPress={onPress}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ film: { overflow: 'hidden' } });
