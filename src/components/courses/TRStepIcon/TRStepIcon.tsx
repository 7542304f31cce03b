import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';

interface TRStepIconProps {
  iconName: IconName;
  /** Shown in place of the icon, as long as it can be loaded. */
  imageUrl?: string | null;
  done?: boolean;
  /** Diameter. */
  size?: number;
}

const { foundations, grey } = defaultColors;

/** The kind of a step, and whether something was done in it. Its row tells both in words. */
export const TRStepIcon = memo(function TRStepIcon({ iconName, imageUrl, done = false, size = 45 }: TRStepIconProps) {
  const [brokenUrl, setBrokenUrl] = useState('');
  const circle = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.circle, circle, done && styles.done]}>
      {imageUrl && imageUrl !== brokenUrl ? (
        <TRImage
          source={{ uri: imageUrl }}
          recyclingKey={imageUrl}
          width={size}
          height={size}
          onError={() => setBrokenUrl(imageUrl)}
        />
      ) : (
        <TRIcon name={iconName} size={size / 2} color={done ? foundations.background : grey.medium} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: grey.medium,
  },
  done: { backgroundColor: grey.medium },
});
