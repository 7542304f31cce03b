import { memo, type ReactNode, type Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { combineStyles } from '@/utils/styles';
import type { Engine, ListHandle, ListProps } from './types';
import { useInnerList } from './useInnerList';

export interface TRFlatListProps<Item> extends ListProps<Item>, Engine {
  /** Keeps clear of the device's lower edge. */
  withBottomSpace?: boolean;
  paddingHorizontal?: number;
  paddingVertical?: number;
  /** Added to the bottom space. */
  moreSpace?: number;
  /** Takes the list's handle as `listRef` does, where that is absent. */
  ref?: Ref<ListHandle>;
  /** Held sideways, the list keeps clear of a notch. */
  useSafeAreaViewInLandscape?: boolean;
  /** Lets what is shown in the place of items stand in the middle. */
  isContentContainerCentered?: boolean;
  /** Of the box around the list. */
  style?: StyleProp<ViewStyle>;
}

const INDICATOR_INSETS = { right: 1 };

function List<Item>({
  withBottomSpace = false,
  paddingHorizontal = 0,
  paddingVertical = 0,
  moreSpace = 0,
  ref,
  listRef = ref,
  useSafeAreaViewInLandscape = true,
  isContentContainerCentered = true,
  style,
  contentContainerStyle,
  ...props
}: TRFlatListProps<Item>) {
  const InnerList = useInnerList();
  const isLandscape = useIsLandscape();
  const hasSideMargins = isLandscape && useSafeAreaViewInLandscape;

  const contentStyle = combineStyles<ViewStyle>(
    { paddingHorizontal, paddingVertical },
    withBottomSpace && { paddingBottom: paddingVertical + DeviceInsets.getBottomSpace() + moreSpace },
    !props.data?.length && isContentContainerCentered && styles.filling,
    contentContainerStyle,
  );
  return (
    <View style={[styles.box, hasSideMargins && { marginHorizontal: DeviceInsets.getHorizontalSpace() }, style]}>
      {InnerList && (
        <InnerList
          scrollIndicatorInsets={INDICATOR_INSETS}
          {...props}
          contentContainerStyle={contentStyle}
          listRef={listRef}
          showsHorizontalScrollIndicator={false}
        />
      )}
    </View>
  );
}

/** Every list of the app that scrolls by itself. Rows are drawn as they come into view. */
export const TRFlatList: <Item>(props: TRFlatListProps<Item>) => ReactNode = memo(List);

const styles = StyleSheet.create({ box: { flex: 1 }, filling: { flexGrow: 1 } });
