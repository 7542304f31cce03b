import { type ReactNode, useLayoutEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, View, type ViewStyle } from 'react-native';

interface FadeInListProps<Item> {
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
  /** Nothing takes no place. */
  renderItem: (row: { item: Item; index: number }) => ReactNode;
  /** Milliseconds, as is the next but one. */
  initialDelay?: number;
  /** Those after them are there from the start. */
  itemsToFadeIn?: number;
  durationPerItem?: number;
  /** That are seen to come at the same time. */
  parallelItems?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A list that scrolls with its page. When it is first shown its items come one after the other. */
export function FadeInList<Item>({
  data,
  keyExtractor,
  renderItem,
  initialDelay = 0,
  itemsToFadeIn = 10,
  durationPerItem = 250,
  parallelItems = 5,
  style,
  testID,
}: FadeInListProps<Item>) {
  const [progress] = useState(() => new Animated.Value(0));

  // Not `useEffect`, which does not start again when somebody comes back to the screen.
  useLayoutEffect(() => {
    const fading = Animated.timing(progress, {
      toValue: itemsToFadeIn + 1,
      duration: itemsToFadeIn * durationPerItem,
      delay: initialDelay,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: true,
    });
    fading.start();
    return () => fading.stop();
  }, [progress, itemsToFadeIn, durationPerItem, initialDelay]);

  const getOpacity = (index: number) => {
    if (index >= itemsToFadeIn) return 1;
    const start = index / parallelItems;
    return progress.interpolate({ inputRange: [start, start + 1], outputRange: [0, 1], extrapolate: 'clamp' });
  };
  return (
    <View role="list" style={style} testID={testID}>
      {data.map((item, index) => {
        const row = renderItem({ item, index });
        return (
          row && (
            <Animated.View key={keyExtractor(item)} role="listitem" style={{ opacity: getOpacity(index) }}>
              {row}
            </Animated.View>
          )
        );
      })}
    </View>
  );
}
