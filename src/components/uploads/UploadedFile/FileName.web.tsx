import { StyleSheet, View } from 'react-native';
import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';

/** Letters that stay in view, so that the ending does. */
const END = 10;

/** Long enough to be cut, and of letters that each stand for themselves. */
const LATIN = /^[\x20-\x7e\u00a0-\u024f]{20,}$/;

/** Browsers shorten texts at their end only. */
export function FileName({ children: name, style, ...props }: TRStyledTextProps & { children: string }) {
  if (!LATIN.test(name)) {
    return (
      <TRStyledText {...props} numberOfLines={1} style={style}>
        {name}
      </TRStyledText>
    );
  }
  return (
    <View style={[styles.name, style]}>
      <TRStyledText {...props} numberOfLines={1} style={styles.start}>
        {name.slice(0, -END)}
      </TRStyledText>
      <TRStyledText {...props} style={styles.end}>
        {name.slice(-END)}
      </TRStyledText>
    </View>
  );
}

const kept: object = { whiteSpace: 'pre' };

const styles = StyleSheet.create({
  // Also in a page that runs the other way.
  name: { flexDirection: 'row', direction: 'ltr' },
  start: { flexShrink: 1, ...kept },
  end: kept,
});
