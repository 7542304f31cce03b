import type { RootState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';

// Tours are for those who came after the app had changed, or before.

const TOURS_BEGAN = '2022-11-11';
const NOTIFICATIONS_MOVED = '2023-04-28';

export const userCanViewProductTourSelector = ({ profile: { firstAccess } }: RootState): boolean =>
  Boolean(firstAccess) && TimeHelper.isSameOrBefore(TOURS_BEGAN, firstAccess);

export const userCanViewProductTourNotificationsSelector = ({ profile: { firstAccess } }: RootState): boolean =>
  Boolean(firstAccess) && TimeHelper.isSameOrBefore(firstAccess, NOTIFICATIONS_MOVED);
