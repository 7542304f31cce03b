import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { Layer } from '@/components/overlays/Layers/Layer';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import type { TooltipHandle } from '@/components/overlays/TourGuide/types';
import { writeStepText } from '@/components/overlays/TRTooltip/stepText';
import { TRTooltip } from '@/components/overlays/TRTooltip/TRTooltip';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR } from '@/modules/actionHistory/constants';
import { defaultColors } from '@/theme/colors';

interface OnceTipProps {
  /** By which it is remembered who has seen it. */
  target: string;
  title: string;
  description: string;
}

/** Milliseconds. What is chosen in a sheet opens a moment after the sheet has gone, and the tip would lie over it. */
const PAUSE = 200;

/**
 * A tip over everything, until it is pressed away. It comes once nothing else lies above its page. Whoever draws it knows
 * that the learner has not seen it.
 */
export function OnceTip({ target, title, description }: OnceTipProps) {
  const dispatch = useDispatch();
  const isInView = useIsFocused();
  const isFree = !useIsCovered() && isInView;
  // At once, where it can: later it would come between somebody and what they type.
  const [turn, setTurn] = useState<'awaited' | 'come' | 'over'>(isFree ? 'come' : 'awaited');
  const tooltip = useRef<TooltipHandle>(null);
  useEffect(() => {
    if (turn !== 'awaited' || !isFree) return undefined;
    const timer = setTimeout(() => setTurn('come'), PAUSE);
    return () => clearTimeout(timer);
  }, [turn, isFree]);
  if (turn !== 'come' || !isInView) return null;

  const confirm = () => {
    dispatch(updateActionsHistory(target, ACTION_VIEWED, MODEL_PRODUCT_TOUR, target));
    setTurn('over');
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
