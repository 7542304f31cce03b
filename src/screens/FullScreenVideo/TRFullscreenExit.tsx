import { memo } from 'react';
import { TRFab } from '@/components/buttons/TRFab/TRFab';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { t } from '@/i18n/i18n';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

interface TRFullscreenExitProps {
  onFullscreenExit?: () => void;
  iconColor?: string;
  backgroundColor?: string;
}

const BUTTON_SIZE = 32;
const BUTTON_SPACER = Metrics.GRIDx2;

/** What the button takes from an edge of the screen. */
export const EXIT_SPACE = 2 * BUTTON_SPACER + BUTTON_SIZE;

/** Closes what fills the screen. */
export const TRFullscreenExit = memo(function TRFullscreenExit({
  onFullscreenExit = doNothing,
  iconColor,
  backgroundColor,
}: TRFullscreenExitProps) {
  const isLandscape = useIsLandscape();
  return (
    <TRFab
      onPress={onFullscreenExit}
      size={BUTTON_SIZE}
      iconName="fa-solid fa-xmark-large"
      iconSize={16}
      iconColor={iconColor}
      backgroundColor={backgroundColor}
      top={useStatusBarHeight()}
      right={isLandscape ? DeviceInsets.getHorizontalSpace() : 0}
      testID="fullscreen-exit"
      accessibilityLabel={t('close')}
    />
  );
});
