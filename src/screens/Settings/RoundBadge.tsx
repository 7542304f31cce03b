import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface RoundBadgeProps {
  size: number;
  color: string;
  children: ReactNode;
}

export const RoundBadge = ({ size, color, children }: RoundBadgeProps) => (
  <View style={[styles.badge, { width: size, height: size, borderRadius: size / 2, backgroundColor: color }]}>
    {children}
  </View>
);

const styles = StyleSheet.create({ badge: { alignItems: 'center', justifyContent: 'center' } });
