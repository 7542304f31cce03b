/*
 * Draws the square course picture, and the row of picture, title and state signs that the cards of
 * finished courses and paths are built from. The row nests the square picture, so a course without
 * an image gets the same placeholder wherever it appears. Sizes come from the callers, because the
 * cards differ in them. The border and the quiet text colour are exported as plain values for the
 * card files to spread or pass on.
 */
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRImage } from '@/components/media/TRImage/TRImage';
import type { PictureSource } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

const { foundations, grey, marketing, placeholder } = defaultColors;

interface SquarePictureProps {
  image?: PictureSource | null;
  size: number;
  iconSize: number;
}

/** The picture of a course, or a sign in its place. */
export const SquarePicture = ({ image, size, iconSize }: SquarePictureProps) => {
  // Both outcomes share this style, so the titles beside the pictures line up whether or not a
  // course has an image.
  const square = { width: size, height: size, borderRadius: Metrics.BORDER_RADIUS };
  if (image) return <TRImage source={image} width={size} height={size} style={square} />;
  return (
    <View style={[square, styles.placeholder]}>
      <TRIcon name="fa-solid fa-graduation-cap" size={iconSize} color={foundations.white} />
    </View>
  );
};

interface TitleRowProps {
  image?: PictureSource | null;
  imageSize: number;
  iconSize: number;
  title: string;
  isCompleted: boolean;
  /**
   * Independent of isCompleted: with both set, the lock stands before the title and the check
   * after it.
   */
  isBlocked?: boolean;
}

/** A course with its picture, and whether it is finished. */
export const TitleRow = ({ image, imageSize, iconSize, title, isCompleted, isBlocked = false }: TitleRowProps) => (
  <View style={styles.row}>
    <SquarePicture image={image} size={imageSize} iconSize={iconSize} />
    {isBlocked && <TRIcon name="fa-solid fa-lock-keyhole" size={14} color={defaultColors.default.blue.secondary900} />}
    <TRStyledText type="bold" numberOfLines={3} style={styles.title}>
      {title}
    </TRStyledText>
    {isCompleted && (
      <View style={styles.check} testID="finish-item-check">
        <TRIcon name="fa-solid fa-check" size={10} color={foundations.white} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  placeholder: { alignItems: 'center', justifyContent: 'center', backgroundColor: placeholder.placeHolderImage },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  title: { flex: 1 },
  check: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: marketing.green,
  },
});

/**
 * A plain object and not a registered style, so that other style sheets can spread it and read
 * borderColor from it.
 */
export const outline = { borderWidth: 1, borderColor: foundations.outlineCards } as const;
export const quiet = grey.medium;
