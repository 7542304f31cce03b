import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import type { UseEndRefresh } from './types';

/** Our own control for browsers knows both edges. */
const AT_END: object = { edge: 'end' };

export const useEndRefresh: UseEndRefresh = ({ refreshing, onRefresh }) => ({
  refreshControl: <TRRefreshControl {...AT_END} refreshing={refreshing} onRefresh={onRefresh} />,
});
