import { ACTION_VIEWED, MODEL_PRODUCT_TOUR } from '@/modules/actionHistory/constants';
import {
  actionsHistoryProductTourSelector,
  isActionsHistoryCheckViewedGenerator,
} from '@/modules/actionHistory/selectors';
import type { FirstState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';

// Tours are for those who came after the app had changed, or before.

const TOURS_BEGAN = '2022-11-11';
const NOTIFICATIONS_MOVED = '2023-04-28';

export const userCanViewProductTourSelector = ({ profile: { firstAccess } }: FirstState): boolean =>
  Boolean(firstAccess) && TimeHelper.isSameOrBefore(TOURS_BEGAN, firstAccess);

export const userCanViewProductTourNotificationsSelector = ({ profile: { firstAccess } }: FirstState): boolean =>
  Boolean(firstAccess) && TimeHelper.isSameOrBefore(firstAccess, NOTIFICATIONS_MOVED);

const isViewedSelector = isActionsHistoryCheckViewedGenerator(MODEL_PRODUCT_TOUR);

/**
 * Whether the learner still has to be shown this tour, which some are `isForAll`. Not before it is known what they have
 * seen.
 */
export const createTourDueSelector =
  (target: string, isForAll = false) =>
  (state: FirstState): boolean =>
    (isForAll || userCanViewProductTourSelector(state)) &&
    actionsHistoryProductTourSelector(state) !== undefined &&
    !isViewedSelector(state, `${target}_${ACTION_VIEWED}`);
