import { useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';

const MOST_LINES = 3;

/** The widths of a title's lines. All but the last are full. */
function drawTitle(): DimensionValue[] {
  const fullLines = Math.max(0, Math.floor(Math.random() * (MOST_LINES + 1)) - 1);
  const lastWidth = 100 / 3 + (Math.random() * 200) / 3;
  return [...Array.from({ length: fullLines }, () => '100%' as const), `${lastWidth}%`];
}

/** Stands for a title of one line or some more. */
export function TitleSkeleton() {
  // Drawn anew with each drawing, the lines would jump.
  const [title] = useState(drawTitle);
  return (
    <View style={styles.title}>
      {title.map((width, line) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: The lines never change.
        <TRShimmer key={line} width={width} height={12} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ title: { flex: 1, gap: 8, paddingVertical: 4 } });
