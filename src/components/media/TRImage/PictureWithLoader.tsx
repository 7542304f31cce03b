import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { PictureView } from '@/platform/pictures/PictureView';
import type { PictureViewProps } from '@/platform/pictures/types';

interface Props extends PictureViewProps {
  onPress?: () => void;
}

/** Can be pressed, and says that it is on its way. */
export function PictureWithLoader({ onPress, style, onLoadStart, onLoadEnd, ...props }: Props) {
  const [isLoading, setLoading] = useState(false);

  const picture = (
    <View style={[styles.frame, style]}>
      <PictureView
        {...props}
        style={StyleSheet.absoluteFill}
        onLoadStart={() => {
          setLoading(true);
          onLoadStart?.();
        }}
        onLoadEnd={() => {
          setLoading(false);
          onLoadEnd?.();
        }}
      />
      {isLoading && <TRLoader cover />}
    </View>
  );
  // A touchable that does nothing would keep presses from what stands around it.
  if (!onPress) return picture;
  return (
    <TRTouchableWithoutFeedback role="button" aria-label={props['aria-label']} onPress={onPress}>
      {picture}
    </TRTouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
