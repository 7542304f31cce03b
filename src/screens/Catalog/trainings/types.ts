import type { ReactNode, RefObject } from 'react';
import type { ListHandle } from '@/components/lists/TRFlatList/types';

/** What stands above the courses, and changes its height as answers come. */
export interface GrowingPartProps {
  listRef: RefObject<ListHandle | null>;
  children: ReactNode;
}
