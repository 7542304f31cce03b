import { StyleSheet } from 'react-native';
import { TRCardImage } from '@/components/cards/TRCardImage/TRCardImage';
import { t } from '@/i18n/i18n';
import { BoostCardIllustration } from '@/illustrations/BoostCardIllustration';
import { BoostCardTabletIllustration } from '@/illustrations/BoostCardTabletIllustration';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { NavigationService } from '@/utils/navigation/NavigationService';

const PICTURE_SIZE = 128;
const BOLD = { type: 'bold' } as const;

const openBoost = () => NavigationService.navigate('MyLearningNavigator', { screen: 'BoostNavigator', initial: false });

/** Leads to the questions that are worth repeating. */
export function BoostCard() {
  const isLandscape = useIsLandscape();
  const isWhole = device.isTablet() && !isLandscape;
  const Illustration = isWhole ? BoostCardTabletIllustration : BoostCardIllustration;
  return (
    <TRCardImage
      title={t('boost_your_knowledge')}
      titleProps={BOLD}
      subtitle={t('review_your_finished_quizzes_to_refresh_your_memory')}
      buttonTitle={t('start_boost')}
      imageComponent={<Illustration width={PICTURE_SIZE} height={PICTURE_SIZE} />}
      imageWidth={PICTURE_SIZE}
      imageStyleContainer={isWhole ? styles.whole : styles.cutOff}
      onPress={openBoost}
      testID="home-boost-card"
    />
  );
}

const styles = StyleSheet.create({
  whole: { marginEnd: 16 },
  // The card's edge cuts its halos.
  cutOff: { marginEnd: -11 },
});
