import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { closeLists } from '@/components/filters/ListFiltersDialog/ListFiltersDialog';
import { CONTENT_PADDING } from '@/components/overlays/Dialog/dialogMargins';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/** From top to bottom. */
const SECTIONS = [
  'followed_by_groups',
  'categories',
  'keywords',
  'skills',
  'training_types',
  'session_date',
  'session_locations',
  'session_languages',
  'certifying_trainings',
  'only_not_registered',
] as const;

interface SectionFilterProps {
  sectionName: (typeof SECTIONS)[number];
  /** Whether a touch in it closes the open lists of the others. */
  action?: boolean;
  children: ReactNode;
}

export function SectionFilter({ sectionName, action = false, children }: SectionFilterProps) {
  // The list that a section opens lies over all that follow.
  const zIndex = SECTIONS.length - SECTIONS.indexOf(sectionName);
  return (
    <View style={[styles.section, { zIndex }]}>
      <TRSeparator color={defaultColors.foundations.outlineCards} style={styles.line} />
      <View
        onStartShouldSetResponderCapture={action ? closeLists : undefined}
        testID={`catalog_trainings_filters_dialog_${sectionName}`}
      >
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: Metrics.GRIDx5 },
  line: { marginHorizontal: -CONTENT_PADDING },
});
