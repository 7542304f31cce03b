import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSummaryWidth } from '@/components/hooks/useSummaryWidth';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface SummaryPageProps {
  /** Below the page. On tablets they stay in view, in a bar of their own. */
  buttons?: ReactNode;
  /** Keeps the last line clear of the round button that lies over the page. */
  hasCommentButton?: boolean;
  children: ReactNode;
  testID?: string;
}

const isTablet = device.isTablet();

/** Stands before and after the questions of a step or an evaluation. */
export function SummaryPage({ buttons, hasCommentButton = false, children, testID }: SummaryPageProps) {
  const width = useSummaryWidth();
  return (
    <View style={styles.page} testID={testID}>
      <TRScrollView style={styles.page} contentContainerStyle={styles.content}>
        <View style={[styles.column, width]}>
          {children}
          {!isTablet && buttons}
        </View>
        {hasCommentButton && <View style={styles.commentButton} />}
      </TRScrollView>
      {isTablet && buttons ? (
        <View style={styles.bar}>
          <View style={width}>{buttons}</View>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  content: { flexGrow: 1, alignItems: 'center', paddingVertical: isTablet ? 80 : Spacing.BIGGER_PADDING },
  column: { gap: Spacing.VERTICAL_PADDING },
  commentButton: { height: Metrics.FAB_SIZE },
  bar: {
    alignItems: 'center',
    paddingVertical: Spacing.NORMAL_PADDING,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: defaultColors.foundations.outlineCards,
  },
});
