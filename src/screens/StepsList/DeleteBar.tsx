import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useIsConnected } from '@/modules/connection/selectors';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';

type DeleteBarProps = Pick<ComponentProps<typeof TRButton>, 'text' | 'disabled' | 'isLoading' | 'onPress' | 'testID'>;

/** Below what the learner selects of the device's content. */
export function DeleteBar(button: DeleteBarProps) {
  const isConnected = useIsConnected();
  const isLandscape = useIsLandscape();
  return (
    // Offline, the notice below the app keeps the lower edge clear.
    <View style={[styles.bar, isConnected && styles.aboveEdge]}>
      <TRButton
        {...button}
        color={defaultColors.contextual.notification}
        style={{ marginHorizontal: isLandscape ? DeviceInsets.getHorizontalSpace() : 0 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: Spacing.PADDING,
    paddingVertical: Spacing.NORMAL_PADDING,
    backgroundColor: defaultColors.foundations.white,
  },
  aboveEdge: { paddingBottom: DeviceInsets.getBottomSpace(Spacing.NORMAL_PADDING) },
});
