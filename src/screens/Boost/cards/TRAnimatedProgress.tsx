import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Ring } from '@/components/basics/CircularProgress/Ring';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';

interface TRAnimatedProgressProps {
  percentage?: number;
  /** Width and height in points. */
  size?: number;
  /** Of the stroke. */
  width?: number;
  color?: string;
  /** Of the whole ring, behind the arc. */
  backgroundColor?: string;
  textColor?: string;
  /** Milliseconds in which the ring fills. */
  duration?: number;
  animateFromValue?: number;
  showText?: boolean;
}

const { white } = defaultColors.foundations;

/** A score as a ring that fills. */
export const TRAnimatedProgress = memo(function TRAnimatedProgress({
  percentage = 0,
  size = 60,
  width = 3,
  color = white,
  backgroundColor = defaultColors.placeholder.placeholder,
  textColor = white,
  duration = 2000,
  animateFromValue = 0,
  showText = true,
}: TRAnimatedProgressProps) {
  const [shown, setShown] = useState(animateFromValue);
  const fontSize = size / 4 - 2;
  return (
    <View style={{ width: size, height: size }}>
      <Ring
        value={percentage}
        from={animateFromValue}
        duration={duration}
        size={size}
        strokeWidth={width}
        backgroundColor={backgroundColor}
        // Its round ends would show as a dot.
        progressColor={percentage > 0 ? color : backgroundColor}
        onMove={showText ? setShown : undefined}
      />
      {showText && (
        <View style={styles.middle} accessible role="img" aria-label={`${percentage}%`}>
          <TRStyledText type="semiBold" color={textColor} style={{ fontSize, lineHeight: 1.4 * fontSize }}>
            {`${duration > 0 ? shown : percentage}%`}
          </TRStyledText>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
