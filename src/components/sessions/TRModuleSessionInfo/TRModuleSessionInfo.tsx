import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRTextIcon } from '@/components/cards/TRTextIcon/TRTextIcon';
import { device } from '@/platform/device';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

const ICONS = {
  date: 'calendar',
  seats: 'fa-solid fa-user-check',
  location: 'fa-solid fa-location-dot',
  duration: 'fa-solid fa-clock-five',
  virtual: 'fa-solid fa-desktop',
  language: 'fa-solid fa-globe',
} as const satisfies Record<string, IconName>;

type Fact = keyof typeof ICONS;

const FACTS = Object.keys(ICONS) as Fact[];

/** Each may hold texts of other styles. */
interface TRModuleSessionInfoProps extends Partial<Record<Fact, ReactNode>> {
  containerStyle?: StyleProp<ViewStyle>;
}

/** When and where a session is, one fact a line. */
export const TRModuleSessionInfo = memo(function TRModuleSessionInfo({
  containerStyle,
  ...facts
}: TRModuleSessionInfoProps) {
  return (
    <View style={[styles.facts, containerStyle]}>
      {FACTS.map((fact) => (
        <TRTextIcon key={fact} iconName={ICONS[fact]} iconSize={device.isTablet() ? 21 : 16} text={facts[fact]} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({ facts: { flexShrink: 1, gap: Metrics.GRIDx1 } });
