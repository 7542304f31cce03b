import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Layer } from '@/components/overlays/Layers/Layer';
import type { TooltipHandle } from '@/components/overlays/TourGuide/types';
import { writeStepText } from '@/components/overlays/TRTooltip/stepText';
import { TRTooltip } from '@/components/overlays/TRTooltip/TRTooltip';
import { t } from '@/i18n/i18n';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR, PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';

const { ZOOM_TEXT_STEP } = PRODUCT_TOUR_TARGETS;
const isViewedSelector = isActionsHistoryCheckViewedGenerator(MODEL_PRODUCT_TOUR);

/** Tells everybody once that a text can be enlarged. */
export function ZoomTip() {
  const dispatch = useDispatch();
  const isSeen = useSelector((state: RootState) => isViewedSelector(state, `${ZOOM_TEXT_STEP}_${ACTION_VIEWED}`));
  const [isVisible, setVisible] = useState(!isSeen);
  const tooltip = useRef<TooltipHandle>(null);
  if (isSeen || !isVisible) return null;

  const confirm = () => {
    dispatch(updateActionsHistory(ZOOM_TEXT_STEP, ACTION_VIEWED, MODEL_PRODUCT_TOUR, ZOOM_TEXT_STEP));
    setVisible(false);
  };
  const title = t('tour.zoom_text_step.title');
  return (
    <Layer name="tour" onBack={() => tooltip.current?.leave()} label={title}>
      <TRTooltip
        ref={tooltip}
        isLastStep
        numberOfSteps={1}
        currentStepNumber={1}
        currentStep={{ text: writeStepText({ title, description: t('tour.zoom_text_step.description') }) }}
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
