import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { AuthScreens } from '@/modules/authentication/constants';
import type { AuthScreen } from '@/modules/authentication/types';
import { useCustomization } from '@/modules/customization/selectors';
import { activateDeveloperMode } from '@/modules/environment/actions';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { device } from '@/platform/device';
import { useKeyboard } from '@/platform/keyboard';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { ToastsService } from '@/services/toasts/ToastsService';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { Entrance } from '../motion';
import { Logo } from './pictures';

interface TRLoginHeaderProps {
  currentScreen?: AuthScreen;
  animateLogo?: boolean;
  /** Address of the company's logo. Without it the app shows its own. */
  logoSrc?: string;
  onLogoLongPress?: () => void;
}

const { whiteLabel } = WhiteLabelConfig.app;
const { AUTH_STATE, CLASSIC_AUTH_STATE } = AuthScreens;

// Milliseconds.
const LONGEST_PAUSE = 500;
const LONG_PRESS = 500;
const LONG_PRESS_DELAY = 1000;

const TAPS = 10;

/** Counts quick taps in a row. */
function useTaps(onComplete: () => void): () => void {
  const row = useRef({ taps: 0, end: 0 });
  return () => {
    const { taps, end } = row.current;
    const now = Date.now();
    row.current = { taps: now < end ? taps + 1 : 1, end: now + LONGEST_PAUSE };
    if (row.current.taps === TAPS) onComplete();
  };
}

/** Ten taps on the logo switch the developer mode on. From then on a long press counts. */
function useLogoGesture(onLogoLongPress?: () => void) {
  const dispatch = useDispatch();
  const { hasDeveloperModeActivated } = useCurrentEnv();
  const onPress = useTaps(() => {
    ToastsService.show('You are now in developer mode');
    dispatch(activateDeveloperMode());
  });
  if (!hasDeveloperModeActivated) return { onPress };
  return {
    delayLongPress: LONG_PRESS,
    onLongPress: onLogoLongPress && (() => void setTimeout(onLogoLongPress, LONG_PRESS_DELAY)),
  };
}

/** On phones the logo makes room for what is below it. */
function useLogoSize(isKeyboardInTheWay: boolean): number {
  const isTurned = useIsLandscape();
  if (device.isTablet()) return Spacing.LOGIN_IMAGE_SIZE;
  if (isTurned) return Spacing.LOGIN_IMAGE_SIZE / 2;
  return Spacing.LOGIN_IMAGE_SIZE / (isKeyboardInTheWay ? 1.3 : 1);
}

export function TRLoginHeader({ currentScreen, animateLogo = false, logoSrc, onLogoLongPress }: TRLoginHeaderProps) {
  const { customTitle, customMessage, loginButtonTitle, loginButtonUrl } = useCustomization();
  const { isKeyboardOpened } = useKeyboard();
  const gesture = useLogoGesture(onLogoLongPress);
  const paddingTop = useStatusBarHeight() + Metrics.GRIDx2;

  const hasTexts = Boolean(customTitle || customMessage || loginButtonTitle || loginButtonUrl);
  const isCentred = hasTexts && (currentScreen === AUTH_STATE || currentScreen === CLASSIC_AUTH_STATE);
  const size = useLogoSize(isKeyboardOpened && (whiteLabel || currentScreen === CLASSIC_AUTH_STATE));

  return (
    <Entrance
      kind={animateLogo ? 'slide' : 'none'}
      style={[styles.area, { paddingTop }, isKeyboardOpened && styles.lowArea, isCentred && styles.centred]}
      testID="login-page-header"
    >
      {/* Known to those who need it: no control that a screen reader would name. */}
      <TRTouchableWithoutFeedback accessible={false} focusable={false} {...gesture}>
        <View>
          <Logo address={logoSrc} size={size} testID="login-page-header-logo" />
        </View>
      </TRTouchableWithoutFeedback>
    </Entrance>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 0.7, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: Metrics.GRIDx3 },
  lowArea: { flexGrow: 0.6 },
  centred: { justifyContent: 'center' },
});
