import { memo, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { isCustomIcon } from '@/theme/icons/glyphs';
import { Icon } from '@/theme/icons/Icon';
import { type IconName, loadOutlines, OUTLINES } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { getErrorMessage } from '@/utils/errors';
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
  if (!outline) return <LateIcon name={name} size={size} color={color} style={style} testID={testID} />;
  return (
    <View style={[{ width: size, height: size }, style]} testID={testID}>
      <Drawing outline={outline} color={color} />
    </View>
  );
});

/** Keeps the icon's place until its outline has arrived. */
function LateIcon({ name, size, color, style, testID }: TRIconProps) {
  const [isAwaited, setAwaited] = useState(true);

  useEffect(() => {
    loadOutlines().then(
      () => setAwaited(false),
      (error) => console.warn('Some icons could not be loaded:', getErrorMessage(error)),
    );
  }, []);

  if (isAwaited) return <View style={[{ width: size, height: size }, style]} testID={testID} />;
  return OUTLINES.has(name) ? <TRIcon name={name} size={size} color={color} style={style} testID={testID} /> : null;
}
