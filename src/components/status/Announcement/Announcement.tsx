import { useEffect } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';

/** Has a screen reader speak each new text. It stands in the page before the first one: browsers see what appears inside. */
export function Announcement({ text }: { text: string }) {
  // Phones have to be told.
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
  return (
    <View role="status" style={styles.unseen}>
      <TRStyledText>{text}</TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0, pointerEvents: 'none' },
});
