import { Fragment } from 'react';
import type { ListProps } from './types';

/** For tests: in the place of the true list, which draws no row where nothing has a size. */
export const TRFlatList = <Item,>({
  data,
  renderItem,
  keyExtractor,
  ListHeaderComponent,
  ListEmptyComponent,
  ListFooterComponent,
}: ListProps<Item>) => (
  <>
    {ListHeaderComponent}
    {!data?.length && ListEmptyComponent}
    {data?.map((item, index) => (
      <Fragment key={keyExtractor?.(item, index) ?? index}>{renderItem({ item, index })}</Fragment>
    ))}
    {ListFooterComponent}
  </>
);
