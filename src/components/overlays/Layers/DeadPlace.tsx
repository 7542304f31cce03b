import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { useValue } from '@/utils/value';
import { deadPlace } from './secondPress';

/** As far as the second of two quick presses lands beside the first. */
const REACH = 24;

const takePress = () => true;

/** Where the second of two presses meets no text, browsers mark that of the whole page. */
const inBrowser: object = { WebkitUserSelect: 'none' };

/** Lies above everything, and takes the presses that shall reach nothing. */
export function DeadPlace() {
  const place = useValue(deadPlace);
  const { width } = useWindowDimensions();
  if (!place) return null;
  const start = isRTLMode() ? width - place.x : place.x;
  const position = { start: start - REACH, top: place.y - REACH };
  return <View aria-hidden onStartShouldSetResponder={takePress} style={[styles.place, inBrowser, position]} />;
}

const styles = StyleSheet.create({ place: { position: 'absolute', width: 2 * REACH, height: 2 * REACH } });
