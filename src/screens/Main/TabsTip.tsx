import { StyleSheet } from 'react-native';
import { Layer } from '@/components/Layers/Layer';
import { writeStepText } from '@/components/TRTooltip/stepText';
import { TRTooltip } from '@/components/TRTooltip/TRTooltip';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { NAVBAR_TOUR } from './constants';
import type { Tip } from './useTips';

/** Covers the tabs until the learner has answered. */
export const TabsTip = ({ tip }: { tip: Tip }) => (
  <Layer name="tour" onBack="pass" label={t(tip.title)}>
    <TRTooltip
      isIntroduction
      isLastStep={!tip.onSkip}
      tourKey={NAVBAR_TOUR}
      currentStep={{ text: writeStepText({ title: t(tip.title), description: t(tip.description) }) }}
      buttonText={t(tip.buttonText)}
      onPress={tip.onPress}
      onClose={tip.onSkip}
      backgroundContainer={styles.backdrop}
    />
  </Layer>
);

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: defaultColors.foundations.miscellaneous.overlayProductTour,
  },
});
