import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type BoxProps, takeBox } from '@/components/media/TRImage/boxStyle';
import { Placeholder, type PlaceholderProps } from '@/components/media/TRImage/Placeholder';
import { type Shown, useShown } from '@/components/media/TRImage/useShown';
import { getPictureAddress } from '@/platform/pictures';
import { PictureView } from '@/platform/pictures/PictureView';
import type { PictureViewProps } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { combineStyles } from '@/utils/styles';

interface TRImageBackgroundProps extends BoxProps, PlaceholderProps, PictureViewProps {
  children?: ReactNode;
}

/** A picture with its children in front. A placeholder has none. */
export function TRImageBackground(props: TRImageBackgroundProps) {
  const [shown] = useShown(props);
  return <Drawing shown={shown} />;
}

const Drawing = memo(function Drawing({ shown }: { shown: Shown<TRImageBackgroundProps> }) {
  const { box, others } = takeBox(shown.props);
  const {
    placeholderIconName,
    placeholderIconSize,
    placeholderBackgroundColor = defaultColors.grey.light,
    style,
    testID,
    children,
    ...picture
  } = others;

  if (placeholderIconName && !getPictureAddress(picture.source)) {
    return (
      <Placeholder
        picture={{ ...picture, testID }}
        box={box}
        style={[{ backgroundColor: placeholderBackgroundColor }, style]}
        iconName={placeholderIconName}
        iconSize={placeholderIconSize}
      />
    );
  }

  const frame = combineStyles(box, style);
  return (
    <View style={frame} testID={testID}>
      <PictureView
        key={shown.viewKey}
        {...picture}
        style={[StyleSheet.absoluteFill, { borderRadius: frame?.borderRadius }]}
      />
      {children}
    </View>
  );
});
