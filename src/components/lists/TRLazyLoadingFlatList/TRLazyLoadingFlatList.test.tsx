import { act } from 'react';
import { ActivityIndicator, RefreshControl, Text } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { startEmptyStore } from '@/store/testStore';
import { TRLazyLoadingFlatList, type TRLazyLoadingFlatListProps } from './TRLazyLoadingFlatList';

async function show(props: Partial<TRLazyLoadingFlatListProps<string>>) {
  const { store } = await startEmptyStore();
  const list = (
    <TRLazyLoadingFlatList
      data={['a']}
      renderItem={() => null}
      loadedAllText="The end"
      onLoadMore={() => undefined}
      {...props}
    />
  );
  return (await act(async () => create(<Provider store={store}>{list}</Provider>))).root;
}

test.each([
  [{}, [], 0],
  [{ isLoadingMore: true, isLoadingMoreError: true }, [], 1],
  [{ isLoadingMoreError: true }, ['+ LOAD MORE'], 0],
  [{ hasLoadedAll: true, isLoadingMore: true }, ['The end'], 0],
  [{ hasLoadedAll: true, isLoadingMoreError: true }, ['The end', '+ LOAD MORE'], 0],
  [{ hasLoadedAll: true, data: [] }, [], 0],
])('below a list with %j stands %j', async (props, texts, loaders) => {
  const root = await show(props);
  expect(root.findAllByType(Text).map(({ props: { children } }) => children)).toEqual(texts);
  expect(root.findAllByType(ActivityIndicator)).toHaveLength(loaders);
});

test('the link for more asks without arguments', async () => {
  const onLoadMore = jest.fn();
  const root = await show({ isLoadingMoreError: true, onLoadMore });
  root.findAllByProps({ testID: 'lazy_loading_flat_list_load_more' })[0]?.props.onPress({ nativeEvent: {} });
  expect(onLoadMore.mock.calls).toEqual([[]]);
});

test('only a list that can be loaded anew can be pulled', async () => {
  expect((await show({})).findAllByType(RefreshControl)).toHaveLength(0);
  expect((await show({ onRefresh: () => undefined })).findAllByType(RefreshControl)).not.toHaveLength(0);
});
