import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { AboveKeyboard } from '@/components/pages/AboveKeyboard/AboveKeyboard';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import type { AuthScreen } from '@/modules/authentication/types';
import { useCustomization, useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { Fading } from '../motion';
import { Backdrop } from './pictures';
import { TRLoginHeader } from './TRLoginHeader';

interface TRLoginPageProps {
  showBackButton?: boolean;
  goBack?: () => void;
  animateLogo?: boolean;
  onLogoLongPress?: () => void;
  currentScreen?: AuthScreen;
  children: ReactNode;
}

/** The page with the company's look around everything that belongs to signing in. */
export function TRLoginPage({
  showBackButton = true,
  goBack = doNothing,
  animateLogo = false,
  onLogoLongPress,
  currentScreen,
  children,
}: TRLoginPageProps) {
  const { logoUrl } = useCustomization();
  const { loginFontColor } = useCustomizationColors();
  const top = useStatusBarHeight() + Metrics.GRIDx2;

  return (
    <View style={styles.page} testID="login-page-view">
      <Background>
        <Fading isVisible={showBackButton} style={[styles.back, highContrast.ownColors, { top }]}>
          <TRBackButton color={loginFontColor} onPress={goBack} />
        </Fading>
        <AboveKeyboard style={styles.filling}>
          <TRScrollView
            bounces={false}
            contentContainerStyle={styles.content}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
          >
            <TRLoginHeader
              animateLogo={animateLogo}
              currentScreen={currentScreen}
              logoSrc={logoUrl}
              onLogoLongPress={onLogoLongPress}
            />
            <CompanyTexts color={loginFontColor} />
            {children}
          </TRScrollView>
        </AboveKeyboard>
      </Background>
    </View>
  );
}

function Background({ children }: { children: ReactNode }) {
  const { customBackgroundType, loginBackgroundColor, loginImageUrl } = useCustomization();
  const color = (customBackgroundType === 'color' && loginBackgroundColor) || null;
  return (
    <View
      style={[styles.filling, color !== null && { backgroundColor: color }]}
      testID={`login-page-view-background-color-${color}`}
    >
      {customBackgroundType === 'image' && loginImageUrl !== '' && <Backdrop address={loginImageUrl} />}
      {children}
    </View>
  );
}

function CompanyTexts({ color }: { color: string }) {
  const { customTitle, customMessage, loginButtonTitle, loginButtonUrl } = useCustomization();
  const text = { align: 'center', color } as const;
  return (
    <View style={styles.texts}>
      {customTitle !== '' && (
        <TRStyledText {...text} type="title5" numberOfLines={2} role="heading" testID="login-page-view-custom-title">
          {customTitle}
        </TRStyledText>
      )}
      {customMessage !== '' && (
        <TRStyledText {...text} type="s" numberOfLines={3} testID="login-page-view-custom-message">
          {customMessage}
        </TRStyledText>
      )}
      {loginButtonTitle !== '' && loginButtonUrl !== '' && (
        <TRButton
          text={loginButtonTitle}
          onPress={() => LinkingService.openUrl(loginButtonUrl)}
          testID="login-page-view-custom-button"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The navigator would let the page grow with its content, and nobody could scroll it.
  page: { ...StyleSheet.absoluteFill, backgroundColor: defaultColors.foundations.white },
  filling: { flex: 1 },
  back: { position: 'absolute', start: 0, zIndex: 1 },
  // What slides in from below must not give the page something to scroll.
  content: { flexGrow: 1, overflow: 'hidden' },
  texts: { alignItems: 'center', gap: Metrics.GRIDx2, paddingHorizontal: Metrics.PAGE_PADDING },
});
