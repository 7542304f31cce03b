import { StyleSheet, View } from 'react-native';
import { TRItemHeading } from '@/components/cards/TRItemHeading/TRItemHeading';
import type { CatalogTrainingRecord } from '@/modules/catalog/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

/** The course that somebody is about to share. */
export const SharedCourse = ({ course: { image = '', title = '', type = '' } }: { course: CatalogTrainingRecord }) => (
  <View style={styles.box}>
    <TRItemHeading imageSource={{ uri: image }} title={title} subtitle={type} />
  </View>
);

const styles = StyleSheet.create({
  box: {
    padding: Metrics.GRIDx3,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.background,
  },
});
