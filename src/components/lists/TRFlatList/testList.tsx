import { Fragment } from 'react';
import type { ListProps } from './types';

/** For tests: in the place of the true list, which draws no row where nothing has a size. */
export const TRFlatList = ({ data, renderItem, ListHeaderComponent }: ListProps<{ id: number }>) => (
  <>
    {ListHeaderComponent}
    {data?.map((item, index) => (
      <Fragment key={item.id}>{renderItem({ item, index })}</Fragment>
    ))}
  </>
);
