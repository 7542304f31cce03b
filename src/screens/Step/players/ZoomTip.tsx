import { useSelector } from 'react-redux';
import { OnceTip } from '@/components/overlays/OnceTip/OnceTip';
import { t } from '@/i18n/i18n';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR, PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import type { RootState } from '@/store/current';

const { ZOOM_TEXT_STEP } = PRODUCT_TOUR_TARGETS;
const isViewedSelector = isActionsHistoryCheckViewedGenerator(MODEL_PRODUCT_TOUR);

/** Tells everybody once that a text can be enlarged. */
export function ZoomTip() {
  const isSeen = useSelector((state: RootState) => isViewedSelector(state, `${ZOOM_TEXT_STEP}_${ACTION_VIEWED}`));
  if (isSeen) return null;
  return (
    <OnceTip
      target={ZOOM_TEXT_STEP}
      title={t('tour.zoom_text_step.title')}
      description={t('tour.zoom_text_step.description')}
    />
  );
}
