import { Animated, StyleSheet, View } from 'react-native';
import { CircularProgress } from '@/components/basics/CircularProgress/CircularProgress';
import { useEntrance } from '@/components/basics/FadeIn/useEntrance';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useIsLow } from '@/components/hooks/useIsLow';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface TRProfileHeadingProps {
  /** A new picture is on its way. */
  isImgLoading: boolean;
  /** How much of it the platform has, in percent. */
  imageUploadingProgress?: number;
  img?: string | null;
  firstname?: string;
  lastname?: string;
  displayName?: string;
  onAvatarPress: () => void;
}

const isTablet = device.isTablet();
const AVATAR_SIZE = isTablet ? 140 : 100;
/** Beside the name. */
const LOW_AVATAR_SIZE = isTablet ? 70 : 50;
const BADGE_SIZE = isTablet ? 40 : 28;

/** Jumps up to its size, and swings. */
const BOUNCE = {
  inputRange: [0, 0.2, 0.4, 0.6, 0.8, 1],
  outputRange: [0.3, 1.1, 0.9, 1.03, 0.97, 1],
};

export function TRProfileHeading({
  isImgLoading,
  imageUploadingProgress = 0,
  img,
  firstname,
  lastname,
  displayName,
  onAvatarPress,
}: TRProfileHeadingProps) {
  const isLow = useIsLow();
  const size = isLow ? LOW_AVATAR_SIZE : AVATAR_SIZE;
  const entrance = useEntrance(500, 200);
  const opacity = entrance.interpolate({ inputRange: [0, 0.6], outputRange: [0, 1], extrapolate: 'clamp' });

  return (
    <View style={[styles.block, isLow && styles.low]}>
      <Animated.View
        style={[
          styles.picture,
          { width: size, height: size, opacity, transform: [{ scale: entrance.interpolate(BOUNCE) }] },
        ]}
      >
        {isImgLoading ? (
          <Progress percentage={imageUploadingProgress} size={size - 24} />
        ) : (
          <TRTouchableOpacity
            role="button"
            aria-label={`${t('image')}, ${t('change')}`}
            onPress={onAvatarPress}
            testID="profile-heading-picture"
          >
            <TRAvatar imageUrl={img ?? undefined} firstName={firstname} lastName={lastname} width={size} />
            <View style={styles.badge}>
              <TRIcon name="fa-solid fa-camera" size={isTablet ? 22 : 12} />
            </View>
          </TRTouchableOpacity>
        )}
      </Animated.View>
      <TRStyledText type="bold" align="center" role="heading" testID="profile-heading-name">
        {displayName}
      </TRStyledText>
    </View>
  );
}

function Progress({ percentage, size }: { percentage: number; size: number }) {
  if (percentage === 0) return <TRLoader />;
  return <CircularProgress size={size} strokeWidth={6} percentage={percentage} />;
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: Spacing.SMALLER_PADDING, paddingHorizontal: Spacing.NORMAL_PADDING },
  low: { flexDirection: 'row', justifyContent: 'center' },
  picture: { alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    end: 0,
    bottom: 0,
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE_SIZE / 2,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    backgroundColor: defaultColors.foundations.white,
  },
});
