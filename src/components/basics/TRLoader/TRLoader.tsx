import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { FLAGS } from '@/modules/deepLinks/constants';
import { useLocalFlag } from '@/modules/flags/selectors';
import { defaultColors } from '@/theme/colors';

interface TRLoaderProps {
  color?: string;
  size?: 'small' | 'large';
  /** Lies over the parent and takes no room in it. */
  cover?: boolean;
  /** Stays while a deep link is being opened, which has a loader of its own. */
  alwaysVisible?: boolean;
}

export const TRLoader = memo(function TRLoader({
  color = defaultColors.default.blue.secondary900,
  size = 'small',
  cover = false,
  alwaysVisible = false,
}: TRLoaderProps) {
  const isOpeningLink = useLocalFlag(FLAGS.DEEP_LINK_LOADING);
  if (isOpeningLink && !alwaysVisible) return null;
  return (
    <View style={cover ? styles.cover : styles.box}>
      <TRActivityIndicator color={color} size={size} />
    </View>
  );
});

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  box: { flex: 1, alignSelf: 'center', ...centred },
  cover: { position: 'absolute', width: '100%', height: '100%', ...centred },
});
