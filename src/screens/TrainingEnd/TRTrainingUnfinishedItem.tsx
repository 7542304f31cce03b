/*
 * Draws a row for something still to be done in a course: the picture on the left, and the title,
 * the subtitle and a line of small facts beside it. It uses the square picture directly and not
 * the shared title row, since its texts are stacked and it has no check or lock. It can be boxed
 * as the current row or underlined.
 */
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import type { EndInfo } from '@/modules/trainings/types';
import { device } from '@/platform/device';
import type { PictureSource } from '@/platform/pictures/types';
import { Metrics } from '@/theme/Metrics';
import { outline, quiet, SquarePicture } from './FinishParts';

const isTablet = device.isTablet();
/**
 * Larger than in the finished cards, 60 against 48 on a phone and 90 against 56 on a tablet, while
 * the placeholder icon keeps its size.
 */
export const IMAGE_SIZE = isTablet ? 90 : 60;
export const ICON_SIZE = isTablet ? 37.5 : 25;

interface TRTrainingUnfinishedItemProps {
  image?: PictureSource | null;
  title: string;
  subtitle: string;
  /**
   * Just icon and value are drawn. The title serves as React key and must be unique in the list.
   */
  infos?: EndInfo[];
  isCurrent?: boolean;
  /**
   * Makes no difference on a current row, whose outline already has the same line below.
   */
  isUnderline?: boolean;
}

/** A part of a course that is still to be done. */
export const TRTrainingUnfinishedItem = ({
  image,
  title,
  subtitle,
  infos = [],
  isCurrent = false,
  isUnderline = false,
}: TRTrainingUnfinishedItemProps) => (
  <View
    style={[styles.row, isCurrent && styles.current, isUnderline && styles.underlined]}
    testID="training-unfinished-item"
  >
    <SquarePicture image={image} size={IMAGE_SIZE} iconSize={ICON_SIZE} />
    <View style={styles.texts}>
      <TRStyledText type="bold" numberOfLines={1}>
        {title}
      </TRStyledText>
      <TRStyledText type="s" color={quiet}>
        {subtitle}
      </TRStyledText>
      {infos.length > 0 && (
        <View style={styles.infos}>
          {infos.map(({ title: key, icon, value }) => (
            <View key={key} style={styles.info}>
              <TRIcon name={icon} size={12} color={quiet} />
              <TRStyledText type="s" color={quiet} numberOfLines={1}>
                {value}
              </TRStyledText>
            </View>
          ))}
        </View>
      )}
    </View>
  </View>
);

/**
 * In a current row the negative margin makes up for the padding on the left and right, so picture
 * and texts stay in line with unboxed rows, but for the width of the border.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx3 },
  current: {
    ...outline,
    marginHorizontal: -Metrics.GRIDx2,
    padding: Metrics.GRIDx2,
    borderRadius: Metrics.BORDER_RADIUS,
  },
  underlined: { borderBottomWidth: 1, borderBottomColor: outline.borderColor },
  texts: { flex: 1, gap: Metrics.GRIDx1 },
  infos: { flexDirection: 'row', gap: Metrics.GRIDx3 },
  info: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx1 },
});
