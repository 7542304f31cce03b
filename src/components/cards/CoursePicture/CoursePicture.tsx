import { TRImage, type TRImageProps } from '@/components/media/TRImage/TRImage';
import { Spacing } from '@/theme/Spacing';

const borderRadius = Spacing.BORDER_RADIUS;

/** By the place that a card has for it: beside the title, beside everything, or across the card. */
const BOXES = {
  compact: { width: 48, height: 48, borderRadius },
  side: { width: 96, height: 96, borderRadius },
  banner: { width: '100%', height: 168, placeholderIconSize: 96 },
} as const;

export type CardArrangement = keyof typeof BOXES;

interface CoursePictureProps extends Pick<TRImageProps, 'recyclingKey'> {
  arrangement: CardArrangement;
  uri?: string;
}

/** A course's picture on its card, or the sign of all courses. */
export const CoursePicture = ({ arrangement, uri, recyclingKey }: CoursePictureProps) => (
  <TRImage
    {...BOXES[arrangement]}
    source={{ uri }}
    recyclingKey={recyclingKey}
    placeholderIconName="fa-solid fa-graduation-cap"
    shouldDisplayPlaceholderOnError
  />
);
