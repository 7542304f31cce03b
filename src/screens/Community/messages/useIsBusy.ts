import { useSelector } from 'react-redux';
import type { PlaceFlags } from '@/modules/community/flagKeys';
import { flagSelector } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';

/** Messages of the place are on their way. */
export const useIsBusy = ({ loading, refreshing, loadingOlder }: PlaceFlags): boolean =>
  useSelector((state: RootState) =>
    [loading, refreshing, loadingOlder].some((name) => flagSelector(state, name) === true),
  );
