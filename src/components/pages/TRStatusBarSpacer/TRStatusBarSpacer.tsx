import { View } from 'react-native';
import { useStatusBarHeight } from './useStatusBarHeight';

/** As high as the status bar, for screens that draw their own top. */
export function TRStatusBarSpacer({ color }: { color?: string }) {
  const height = useStatusBarHeight();
  return <View style={{ width: '100%', height, backgroundColor: color }} />;
}
