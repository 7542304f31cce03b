import { connectionReducer } from '@/modules/connection/reducer';
import { filtersReducer } from '@/modules/filters/reducer';
import { flagsReducer } from '@/modules/flags/reducer';
import { flagsPersistedReducer } from '@/modules/flagsPersisted/reducer';
import { offlineQueueReducer } from '@/modules/offlineQueue/reducer';
import type { Slice } from './types';

const slice = <State>(line: Slice<State>): Slice<State> => line;

/** Every slice of the store: a feature adds its line here. */
export const slices = {
  connection: slice({ reducer: connectionReducer, onClear: 'keep' }),
  filters: slice({ reducer: filtersReducer }),
  flags: slice({ reducer: flagsReducer, onClear: () => ({ APP_DISPATCH_LOADING: false }) }),
  flagsPersisted: slice({ reducer: flagsPersistedReducer, saved: true, onClear: 'keep' }),
  offlineQueue: slice({
    reducer: offlineQueueReducer,
    // What could not be sent exists nowhere else.
    saved: 'at once',
    onClear: ({ isOnline }) => ({ isOnline, queue: [] }),
  }),
};
