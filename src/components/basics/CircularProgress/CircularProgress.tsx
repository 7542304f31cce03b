import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import { Ring } from './Ring';

interface CircularProgressProps {
  percentage?: number;
  /** Width and height in points. */
  size?: number;
  strokeWidth?: number;
  showText?: boolean;
  /** Of the whole ring, behind the arc. */
  backgroundColor?: string;
  progressColor?: string;
  textColor?: string;
}

const { secondary900 } = defaultColors.default.blue;

export function CircularProgress({
  percentage = 0,
  size = 40,
  strokeWidth = 5,
  showText = true,
  backgroundColor = defaultColors.foundations.outlineCards,
  progressColor = secondary900,
  textColor = secondary900,
}: CircularProgressProps) {
  const [shown, setShown] = useState(0);
  return (
    <View style={{ width: size, height: size }}>
      <Ring
        value={percentage}
        size={size}
        strokeWidth={strokeWidth}
        backgroundColor={backgroundColor}
        progressColor={progressColor}
        onMove={showText ? setShown : undefined}
      />
      {showText && (
        <View style={styles.middle}>
          <TRStyledText type="bold" color={textColor} style={{ fontSize: size / 5 }}>
            {`${shown}%`}
          </TRStyledText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
