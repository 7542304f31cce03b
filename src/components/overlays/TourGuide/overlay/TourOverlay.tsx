/*
 * Draws the current step of a tour over the app. The measured size and the step go into
 * `usePlacement`, whose answer can lag behind both and steers the mask and the tooltip. Nothing is
 * drawn until there is a placement while the tour's window is uncovered. When outside interaction
 * is blocked, a back press goes to the tooltip on show or waits for the next one.
 */
import { useRef, useState } from 'react';
import { Easing, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Layer } from '@/components/overlays/Layers/Layer';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { readStepText } from '../../TRTooltip/stepText';
import { Tooltip } from '../Tooltip';
import type { TooltipHandle, TourStep } from '../types';
import { Mask } from './Mask';
import { TooltipHolder } from './TooltipHolder';
import type { Size, TourLook } from './types';
import { usePlacement } from './usePlacement';

interface TourOverlayProps extends Partial<TourLook> {
  step: TourStep;
  tourKey: string;
  /** The window that it explains, if it is one. */
  windowId?: string;
  isFirstStep: boolean;
  isLastStep: boolean;
  /** How many zones the tour has. */
  numberOfSteps: number;
  next: () => void;
  previous: () => void;
  stop: (reason?: string) => void;
}

/**
 * It runs slightly past 1 before it settles, which the mask's morph cuts off at 1. It stays
 * outside the component because the animations' effects depend on it: a new function for each
 * render would start them again.
 */
const easing = Easing.elastic(0.7);

/** Between two places there is no tooltip. Whoever leaves then need not press again: the next one does it. */
function useLeave() {
  const tooltip = useRef<TooltipHandle>(null);
  const isAwaited = useRef(false);
  const leave = () => {
    // With a tooltip on show this clears an earlier wish to leave, so that `receive` does not
    // repeat it for a later handle.
    isAwaited.current = !tooltip.current;
    tooltip.current?.leave();
  };
  const receive = (handle: TooltipHandle | null) => {
    tooltip.current = handle;
    if (handle && isAwaited.current) leave();
  };
  return { leave, receive };
}

/** One run of a tour: the dimmed screen with a hole at the current zone, and the tooltip beside it. */
export function TourOverlay({
  step,
  tourKey,
  windowId,
  isFirstStep,
  isLastStep,
  numberOfSteps,
  next,
  previous,
  stop,
  tooltipComponent: TooltipContent = Tooltip,
  tooltipStyle,
  labels = {},
  animationDuration = 400,
  backdropColor = 'rgba(0, 0, 0, 0.4)',
  preventOutsideInteraction = false,
  ...look
}: TourOverlayProps) {
  const [size, setSize] = useState<Size>();
  const placement = usePlacement(step, size, look);
  // Since the tour was started, the learner may have opened something. Later the tour itself covers the app.
  const isCovered = useIsCovered(windowId);
  const [hasCome, setCome] = useState(false);
  // Setting state while rendering ends after one more pass, as `hasCome` is then true. It is not
  // set back, so being covered later does not hide the tour.
  if (placement && !isCovered && !hasCome) setCome(true);
  const isBlocking = preventOutsideInteraction && hasCome;
  const isSizeKnown = placement?.size === size;
  const { leave, receive } = useLeave();
  const { title, description } = readStepText(step.text);

  // The same numbers keep the former object. A new one would make `usePlacement` measure again
  // and, as sizes are compared by identity, take away hole and tooltip until it has.
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize((former) => (former?.width === layout.width && former.height === layout.height ? former : layout));

  // On a new step the mask keeps the former hole until the zone is measured, but the tooltip goes
  // at once. After a resize both go, since the placement belongs to another size.
  return (
    <Layer name="tour" onBack={isBlocking ? leave : undefined} label={title || description}>
      <View onLayout={onLayout} style={[StyleSheet.absoluteFill, styles.overlay]}>
        {hasCome && placement && size && (
          <>
            <Mask
              size={size}
              hole={isSizeKnown ? placement.hole : undefined}
              color={backdropColor}
              duration={animationDuration}
              easing={easing}
            />
            {isBlocking && <View style={StyleSheet.absoluteFill} testID="tour-blocking-layer" />}
            <TooltipHolder
              placement={placement}
              duration={animationDuration + 200}
              easing={easing}
              tooltipStyle={tooltipStyle}
            >
              {isSizeKnown && placement.step === step && (
                <TooltipContent
                  ref={receive}
                  tourKey={tourKey}
                  currentStep={step}
                  isFirstStep={isFirstStep}
                  isLastStep={step.isLastStep !== false && isLastStep}
                  numberOfSteps={step.numberOfSteps || numberOfSteps}
                  currentStepNumber={step.currentStepNumber || step.order}
                  handleNext={next}
                  handlePrev={previous}
                  handleStop={stop}
                  labels={labels}
                />
              )}
            </TooltipHolder>
          </>
        )}
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  overlay: { pointerEvents: 'box-none' },
});
