import { useLayoutEffect, useState } from 'react';
import { createPager, type Pager, type Paging } from './createPager';

/** A pager that knows what its owner says of the pages. */
export function usePager(paging: Paging): Pager {
  const [pager] = useState(() => createPager(paging));
  // Before the list tells of the size that this drawing has.
  useLayoutEffect(() => pager.update(paging));
  return pager;
}
