import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { FittedPicture } from '@/components/status/TRErrorContent/FittedPicture';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { ErrorPageParams } from '@/utils/navigation/routeParams';
import { DefaultPicture } from './DefaultPicture';

const SIDES = 2 * (Spacing.NORMAL_PADDING + Spacing.BIGGER_PADDING);
const FLATTER_BY = 55;

const goHome = () => NavigationService.resetToMainAndNavigate('Main');

export const ErrorPageContent = memo(function ErrorPageContent({
  Image = DefaultPicture,
  title = 'error_page.general_error.title',
  subtitle = 'error_page.general_error.description',
  navigationBehavior = 'reset',
}: ErrorPageParams) {
  usePageTitle(t(title));
  const { width } = useWindowDimensions();
  const isTablet = device.isTablet();
  const leadsHome = navigationBehavior === 'reset';

  return (
    <View style={styles.block}>
      <FittedPicture
        Image={Image}
        width={isTablet ? 440 : width - SIDES}
        height={isTablet ? 352 : width - SIDES - FLATTER_BY}
      />
      <TRStyledText type="mSemiBold" align="center" role="heading" style={styles.title}>
        {t(title)}
      </TRStyledText>
      <TRStyledText align="center">{t(subtitle)}</TRStyledText>
      <TRButton
        text={t(leadsHome ? 'home' : 'back')}
        onPress={leadsHome ? goHome : NavigationService.goBack}
        style={styles.button}
        testID="error-page-button"
      />
    </View>
  );
});

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: Spacing.NORMAL_PADDING },
  title: { marginTop: 40, marginBottom: Spacing.SMALLER_PADDING },
  button: { marginTop: Spacing.BIGGER_PADDING },
});
