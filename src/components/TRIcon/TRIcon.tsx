import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { isCustomIcon } from '@/theme/icons/glyphs';
import { Icon } from '@/theme/icons/Icon';
import { type IconName, OUTLINES } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Drawing } from './Drawing';

interface TRIconProps {
  name: IconName;
  /** In points. */
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export const TRIcon = memo(function TRIcon({
  name,
  size = Metrics.GRIDx3,
  color = defaultColors.default.blue.secondary900,
  style,
  testID,
}: TRIconProps) {
  if (isCustomIcon(name)) return <Icon name={name} size={size} color={color} style={style} testID={testID} />;

  const outline = OUTLINES.get(name);
  if (!outline) return null;
  return (
    <View style={[{ width: size, height: size }, style]} testID={testID}>
      <Drawing outline={outline} color={color} />
    </View>
  );
});
