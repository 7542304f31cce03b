import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { Layer } from '@/components/overlays/Layers/Layer';
import type { TooltipHandle } from '@/components/overlays/TourGuide/types';
import { writeStepText } from '@/components/overlays/TRTooltip/stepText';
import { TRTooltip } from '@/components/overlays/TRTooltip/TRTooltip';
import { changeTargetActionHistory, updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR } from '@/modules/actionHistory/constants';
import { defaultColors } from '@/theme/colors';

interface OnceTipProps {
  /** By which it is remembered who has seen it. */
  target: string;
  title: string;
  description: string;
}

/** A tip over everything, until it is pressed away. Whoever draws it knows that the learner has not seen it. */
export function OnceTip({ target, title, description }: OnceTipProps) {
  const dispatch = useDispatch();
  const [isVisible, setVisible] = useState(true);
  const tooltip = useRef<TooltipHandle>(null);
  if (!isVisible) return null;

  const confirm = () => {
    dispatch(updateActionsHistory(target, ACTION_VIEWED, MODEL_PRODUCT_TOUR, target));
    // Without a network nobody counts it. Until the counters are loaded anew, the device remembers.
    dispatch(changeTargetActionHistory(target, ACTION_VIEWED, MODEL_PRODUCT_TOUR, true));
    setVisible(false);
  };
  return (
    <Layer name="tour" onBack={() => tooltip.current?.leave()} label={title}>
      <TRTooltip
        ref={tooltip}
        isLastStep
        numberOfSteps={1}
        currentStepNumber={1}
        currentStep={{ text: writeStepText({ title, description }) }}
        onPress={confirm}
        backgroundContainer={styles.backdrop}
      />
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: defaultColors.foundations.miscellaneous.overlayProductTour,
  },
});
