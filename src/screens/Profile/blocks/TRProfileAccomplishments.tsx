import { StyleSheet, View } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { listAccomplishments, type Reached } from './accomplishments';
import { BlockTitle } from './BlockTitle';
import { TRProfileAccomplishment } from './TRProfileAccomplishment';

export function TRProfileAccomplishments(reached: Reached) {
  const rows = listAccomplishments(reached);
  if (rows.length === 0) return null;
  return (
    <View>
      <BlockTitle text="my_accomplishments" />
      <View style={styles.box}>
        {rows.map((row, index) => (
          <TRProfileAccomplishment key={row.title} {...row} styleBorder={index > 0 && styles.line} />
        ))}
      </View>
    </View>
  );
}

const border = { borderColor: defaultColors.foundations.outlineCards };

const styles = StyleSheet.create({
  box: {
    ...border,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  line: { ...border, borderTopWidth: 1 },
});
