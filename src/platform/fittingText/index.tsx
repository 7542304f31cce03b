import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { breaksWord } from './breaksWord';
import { SIZES } from './sizes';
import type { FittingTextComponent } from './types';

export const FittingText: FittingTextComponent = ({ style, ...props }) => {
  const { width } = useWindowDimensions();
  const occasion = `${width} ${props.children}`;
  const [tried, setTried] = useState({ occasion, count: 0 });
  const count = tried.occasion === occasion ? tried.count : 0;
  const { fontSize = 0 } = StyleSheet.flatten(style);

  return (
    <Text
      {...props}
      adjustsFontSizeToFit={Boolean(props.numberOfLines)}
      minimumFontScale={SIZES.at(-1)}
      onTextLayout={({ nativeEvent: { lines } }) => {
        const isBroken = breaksWord(lines.map(({ text }) => text));
        if (isBroken && count < SIZES.length - 1) setTried({ occasion, count: count + 1 });
      }}
      style={[styles.text, style, count > 0 && { fontSize: (SIZES[count] ?? 1) * fontSize }]}
    />
  );
};

const styles = StyleSheet.create({
  text: { flexShrink: 1 },
});
