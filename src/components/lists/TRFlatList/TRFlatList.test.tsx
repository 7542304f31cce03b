import { act } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { create } from 'react-test-renderer';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { TRFlatList, type TRFlatListProps } from './TRFlatList';

type Props = Partial<TRFlatListProps<{ id: number }>>;

async function show(props: Props) {
  const toElement = (next: Props) => <TRFlatList renderItem={() => null} {...next} />;
  const tree = await act(async () => create(toElement(props)));
  const scrollView = tree.root.findAllByType(ScrollView)[0];
  // Without a size the list draws no row.
  const layout = { x: 0, y: 0, width: 400, height: 800 };
  await act(async () => scrollView?.props.onLayout({ nativeEvent: { layout } }));
  return {
    scrollView,
    box: tree.root.findAllByType(View)[0],
    update: (next: Props) => act(async () => tree.update(toElement(next))),
  };
}

afterEach(() => jest.restoreAllMocks());

test.each([1, 3])(
  'with %d columns, an item that comes twice is drawn twice, and only changes are drawn again',
  async (numColumns) => {
    const renderItem = jest.fn((_row: { item: { id: number } }) => null);
    const drawn = () =>
      renderItem.mock.calls
        .splice(0)
        .map(([{ item }]) => item.id)
        .sort();
    const data = [1, 2, 3, 1].map((id) => ({ id }));
    const { update } = await show({ data, renderItem, numColumns });
    expect(drawn()).toEqual([1, 1, 2, 3]);

    const changed = data.with(1, { id: 5 });
    await update({ data: changed, renderItem, numColumns });
    expect(drawn()).toEqual([5]);
    await update({ data: [...changed, { id: 6 }], renderItem, numColumns });
    expect(drawn()).toEqual([6]);
  },
);

test.each([1, 3])('with %d columns, the owner hears which of its own items are in view', async (numColumns) => {
  const onViewableItemsChanged = jest.fn();
  const data = [1, 2, 3, 4].map((id) => ({ id }));
  await show({ data, numColumns, onViewableItemsChanged, viewabilityConfig: { itemVisiblePercentThreshold: 50 } });
  const { viewableItems } = onViewableItemsChanged.mock.lastCall?.[0] ?? {};
  expect(viewableItems).toEqual(data.map((item, index) => ({ item, index, key: String(item.id), isViewable: true })));
});

const FILLED = [{ id: 1 }];

test.each<[Props, object]>([
  [{ data: FILLED, paddingVertical: 10, moreSpace: 20 }, { paddingVertical: 10 }],
  [
    { data: FILLED, paddingVertical: 10, moreSpace: 20, withBottomSpace: true },
    { paddingVertical: 10, paddingBottom: 64 },
  ],
  [{ data: FILLED, withBottomSpace: true, contentContainerStyle: { paddingBottom: 5 } }, { paddingBottom: 5 }],
  [{ data: null }, { flexGrow: 1 }],
  [{ data: [], isContentContainerCentered: false, paddingHorizontal: 8 }, { paddingHorizontal: 8 }],
])('the content of a list with %j', async (props, style) => {
  jest.spyOn(DeviceInsets, 'getBottomSpace').mockReturnValue(34);
  const { scrollView } = await show(props);
  const { paddingHorizontal, paddingVertical, paddingBottom, flexGrow } = StyleSheet.flatten(
    scrollView?.props.contentContainerStyle,
  );
  expect({ paddingHorizontal, paddingVertical, paddingBottom, flexGrow }).toEqual({
    paddingHorizontal: 0,
    paddingVertical: 0,
    ...style,
  });
});

test.each([
  ['portrait', {}, undefined],
  ['landscape', {}, 34],
  ['landscape', { useSafeAreaViewInLandscape: false }, undefined],
] as const)('beside a notch, in %s and with %j', async (orientation, props, marginHorizontal) => {
  jest.spyOn(ScreenOrientation, 'getScreenOrientation').mockReturnValue(orientation);
  jest.spyOn(DeviceInsets, 'getHorizontalSpace').mockReturnValue(34);
  const { box } = await show(props);
  expect(StyleSheet.flatten(box?.props.style).marginHorizontal).toBe(marginHorizontal);
});
