import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import type { CheckboxStatus } from '../../toolkit/choice';
import { domToolkit } from '../../toolkit/styles/domToolkit';

const { domBorderSuccess, domBgSuccess, domBorderDanger, domBgDanger } = domToolkit;

/** The mark of a choice: round where only one can be chosen. */
export function LeftIcon({ status, type }: { status: CheckboxStatus; type: string }) {
  const { primary } = useCustomizationColors();
  const isMultiple = type === 'multiple';
  const isMarked = status !== 'default' && status !== 'correction';
  const looks = {
    default: styles.empty,
    checked: { borderColor: primary, backgroundColor: primary },
    success: [domBorderSuccess, domBgSuccess],
    danger: [domBorderDanger, domBgDanger],
    // Right, and missed.
    correction: domBorderSuccess,
  };
  return (
    <View style={[styles.box, isMultiple ? styles.square : styles.round, looks[status]]}>
      {isMarked && isMultiple && <TRIcon name="fa-solid fa-check" size={14} color="#fff" />}
      {isMarked && !isMultiple && <View style={styles.dot} />}
    </View>
  );
}

const SIZE = 20;

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', width: SIZE, height: SIZE, borderWidth: 2 },
  round: { borderRadius: SIZE / 2 },
  square: { borderRadius: 4 },
  empty: { borderColor: '#103f4b' },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: defaultColors.domoscio.surface.white },
});
