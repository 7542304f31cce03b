import type { RefObject } from 'react';
import type { Engine, ListHandle, ListProps } from '@/components/lists/TRFlatList/types';

interface EndRefresh {
  list: RefObject<ListHandle | null>;
  refreshing: boolean;
  onRefresh: () => void;
}

/** Lets a list be pulled up at its end to be loaded anew. The result is for the list. */
export type UseEndRefresh = (
  refresh: EndRefresh,
) => Pick<ListProps<unknown>, 'refreshControl'> & Pick<Engine, 'renderScrollComponent'>;
