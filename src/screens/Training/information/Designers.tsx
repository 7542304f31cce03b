/*
 * Lists the people behind a course as rows of avatar and name under one heading. The list is
 * memoised, so it is drawn again only when it gets a different array.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { t } from '@/i18n/i18n';
import type { TrainingDesigner } from '@/modules/trainings/types';
import { Metrics } from '@/theme/Metrics';
import { TRTrainingTrainingSection } from './TRTrainingTrainingSection';

/**
 * The name takes the width beside the avatar and is cut after one line.
 */
const Designer = ({ item: { imageUrl, firstName, lastName, displayName } }: { item: TrainingDesigner }) => (
  <View style={styles.row}>
    <TRAvatar width={36} imageUrl={imageUrl} firstName={firstName} lastName={lastName} />
    <TRStyledText numberOfLines={1} style={styles.name}>
      {displayName}
    </TRStyledText>
  </View>
);

/** Who has made the course. */
export const Designers = memo(function Designers({ designers }: { designers: readonly TrainingDesigner[] }) {
  // Returns nothing at all for an empty list, as the heading would otherwise stand alone.
  if (designers.length === 0) return null;
  return (
    <TRTrainingTrainingSection
      title={t('designers')}
      content={designers.map((designer) => <Designer key={designer.userId} item={designer} />)}
    />
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  name: { flex: 1 },
});
