/*
 * Draws a box with a course's title row, either as the head of a learning path or as one entry in
 * the list of its courses. Entries know nothing of their position: the caller says which corners
 * are rounded and which borders are left out, so that stacked boxes look like one. The head
 * instead has all its corners rounded and a short line beneath it that leads to the list.
 */
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { device } from '@/platform/device';
import type { PictureSource } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { outline, TitleRow } from './FinishParts';

const isTablet = device.isTablet();
export const IMAGE_SIZE = isTablet ? 56 : 48;
export const ICON_SIZE = isTablet ? 37.5 : 25;

interface TRTrainingFinishPathItemProps {
  image?: PictureSource | null;
  title: string;
  /** Above the path itself. */
  category?: string;
  /**
   * Turns the box into the head: the category is shown and isBlocked has no effect. For an
   * ordinary course the category is not drawn, even if it is given.
   */
  isLearningPath?: boolean;
  topRadius?: boolean;
  bottomRadius?: boolean;
  /**
   * Of two neighbours just one may keep the border between them, or the line is drawn twice.
   * PathList opens each box below, except the last.
   */
  removeBottomBorder?: boolean;
  removeTopBorder?: boolean;
  isCompleted?: boolean;
  /**
   * Dims the whole box and adds the lock to the title row.
   */
  isBlocked?: boolean;
}

const radius = Metrics.BORDER_RADIUS;

/** A learning path, or one of its other courses: neighbours share one line. */
export const TRTrainingFinishPathItem = ({
  image,
  title,
  category = '',
  isLearningPath = false,
  topRadius = false,
  bottomRadius = false,
  removeBottomBorder = false,
  removeTopBorder = false,
  isCompleted = false,
  isBlocked = false,
}: TRTrainingFinishPathItemProps) => (
  <>
    <View
      style={[
        styles.box,
        isLearningPath && styles.header,
        topRadius && styles.top,
        bottomRadius && styles.bottom,
        removeBottomBorder && styles.openBelow,
        removeTopBorder && styles.openAbove,
        isBlocked && !isLearningPath && styles.blocked,
      ]}
      testID="training-finish-path-item"
    >
      {isLearningPath && <TRStyledText type="title1">{category}</TRStyledText>}
      <TitleRow
        image={image}
        imageSize={IMAGE_SIZE}
        iconSize={ICON_SIZE}
        title={title}
        isCompleted={isCompleted}
        isBlocked={isBlocked && !isLearningPath}
      />
    </View>
    {isLearningPath && <View style={styles.connector} />}
  </>
);

/**
 * The box sets a border on all four sides, and openBelow and openAbove take one away again, since
 * the width of a single side wins over borderWidth. The connector stands outside the box, in the
 * colour of its outline.
 */
const styles = StyleSheet.create({
  box: {
    ...outline,
    gap: Metrics.GRIDx2,
    padding: Metrics.GRIDx3,
    backgroundColor: defaultColors.foundations.white,
  },
  header: { borderRadius: radius },
  top: { borderTopStartRadius: radius, borderTopEndRadius: radius },
  bottom: { borderBottomStartRadius: radius, borderBottomEndRadius: radius },
  openBelow: { borderBottomWidth: 0 },
  openAbove: { borderTopWidth: 0 },
  blocked: { opacity: Metrics.DISABLED_OPACITY },
  connector: {
    alignSelf: 'center',
    width: 2,
    height: Metrics.GRIDx3,
    backgroundColor: defaultColors.foundations.outlineCards,
  },
});
