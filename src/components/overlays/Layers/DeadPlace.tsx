import { StyleSheet, View } from 'react-native';
import { useValue } from '@/utils/value';
import { deadPlace } from './secondPress';

/** As far as the second of two quick presses lands beside the first. */
const REACH = 24;

const takePress = () => true;

/** Lies above everything, and takes the presses that shall reach nothing. */
export function DeadPlace() {
  const place = useValue(deadPlace);
  if (!place) return null;
  // Where the finger is, in every direction of writing.
  const position = { left: place.x - REACH, top: place.y - REACH };
  return <View aria-hidden onStartShouldSetResponder={takePress} style={[styles.place, position]} />;
}

const styles = StyleSheet.create({ place: { position: 'absolute', width: 2 * REACH, height: 2 * REACH } });
