import { StyleSheet, View } from 'react-native';
import type { GetSnapping } from './types';

/** Browsers snap to elements. The cards are not all there, so each place has one of its own. */
export const getSnapping: GetSnapping = ({ count, interval, padding }) => ({
  scrollerStyle: snapping,
  ListHeaderComponent: (
    <>
      {Array.from({ length: count }, (_, index) => index * interval).map((offset) => (
        <View key={offset} style={[styles.place, stopping, { start: offset - padding }]} />
      ))}
    </>
  ),
});

const snapping: object = { scrollSnapType: 'x mandatory' };
const stopping: object = { scrollSnapAlign: 'start', scrollSnapStop: 'always' };

const styles = StyleSheet.create({ place: { position: 'absolute', width: 1, height: 1 } });
