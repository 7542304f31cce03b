import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useCountdown } from '@/components/hooks/useCountdown';
import { useIsInSight } from '@/components/hooks/useIsInSight';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { t } from '@/i18n/i18n';
import { BoostFinishIllustration } from '@/illustrations/BoostFinishIllustration';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { BackgroundPictures } from '../BackgroundPictures';

/** In seconds. */
const PAUSE = 1;

/** A moment between the last question and the results. */
export function BoostFinishScreen({ route }: { route: { key: string; params: RouteParams['BoostFinish'] } }) {
  const showResults = () => NavigationService.replaceRoute(route.key, 'BoostResults', route.params);
  usePageTitle(t('boost_completed'));
  useCountdown(PAUSE, showResults, !useIsInSight());
  return (
    <View style={styles.page} testID="boost_finish_container">
      <BackgroundPictures top={100} bottom={50} beyond={50} />
      <BoostFinishIllustration width={90} height={90} />
      <TRStyledText type="xlBold" align="center" role="heading">
        {t('boost_completed')}
      </TRStyledText>
      <TRStyledText type="m" align="center">
        {t('lets_see_your_results')}
      </TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.NORMAL_PADDING,
    padding: Spacing.PADDING,
    backgroundColor: defaultColors.foundations.background,
  },
});
