import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Pulsing } from './motion';

interface TRCustomLoaderBubblesProps {
  /** Of its square. */
  size?: number;
  color?: string;
}

/** Milliseconds after which each ball begins. */
const DELAYS = [0, 200, 400];

export function TRCustomLoaderBubbles({ size = 60, color = defaultColors.black }: TRCustomLoaderBubblesProps) {
  const diameter = size / 4;
  const ball = { width: diameter, height: diameter, borderRadius: diameter / 2, backgroundColor: color };
  return (
    <View style={[styles.row, { width: size, height: size }]} role="progressbar" aria-label={t('loading')}>
      {DELAYS.map((delay) => (
        <Pulsing key={delay} kind="ball" delay={delay}>
          <View style={ball} />
        </Pulsing>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
