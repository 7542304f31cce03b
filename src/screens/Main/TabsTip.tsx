import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { Layer } from '@/components/overlays/Layers/Layer';
import type { TooltipHandle } from '@/components/overlays/TourGuide/types';
import { writeStepText } from '@/components/overlays/TRTooltip/stepText';
import { TRTooltip } from '@/components/overlays/TRTooltip/TRTooltip';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { useTip } from './useTip';

/** What a learner is told about the tabs covers them until there is an answer. */
export function TabsTip() {
  const tip = useTip();
  const tooltip = useRef<TooltipHandle>(null);
  if (!tip) return null;

  const { title, description, buttonText, onPress, onSkip } = tip;
  return (
    <Layer name="tour" onBack={() => tooltip.current?.leave()} label={t(title)}>
      <TRTooltip
        ref={tooltip}
        isIntroduction
        isLastStep={!onSkip}
        currentStep={{ text: writeStepText({ title: t(title), description: t(description) }) }}
        buttonText={t(buttonText)}
        onPress={onPress}
        onClose={onSkip}
        backgroundContainer={styles.backdrop}
      />
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: defaultColors.foundations.miscellaneous.overlayProductTour,
  },
});
