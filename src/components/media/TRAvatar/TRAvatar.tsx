import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors, getColorByInitials } from '@/theme/colors';
import type { TextStyleName } from '@/theme/textStyles';

interface TRAvatarProps {
  /** The diameter. */
  width?: number;
  imageUrl?: string;
  firstName?: string;
  lastName?: string;
  removeBackgroundColor?: boolean;
}

const { foundations, transparent } = defaultColors;

/** From which diameter on the initials have this style. */
const TEXT_STYLES: [width: number, type: TextStyleName][] = [
  [100, 'xxl'],
  [90, 'xl'],
  [75, 'l'],
  [50, 'm'],
];

const getTextType = (width: number): TextStyleName => TEXT_STYLES.find(([from]) => width >= from)?.[1] ?? 's';

/** Whole, where a text's own index would cut an emoji in two. */
const getInitial = (name: string): string => [...name][0] ?? '';

/** A person's picture, or initials in a colour of their own. The name is told beside it. */
export const TRAvatar = memo(function TRAvatar({
  width = 75,
  imageUrl = '',
  firstName = '',
  lastName = '',
  removeBackgroundColor = false,
}: TRAvatarProps) {
  const disc = [styles.disc, { width, height: width, borderRadius: width / 2 }];
  const toBackground = (color: string) => ({ backgroundColor: removeBackgroundColor ? transparent : color });

  if (imageUrl) {
    return (
      <View style={[disc, toBackground(foundations.outlineCards)]}>
        {/* A portrait that was just taken is no copy of the former one. */}
        <TRImage source={{ uri: imageUrl }} recyclingKey={imageUrl} width={width} height={width} />
      </View>
    );
  }

  const initials = [getInitial(firstName), getInitial(lastName)] as const;
  if (initials.some(Boolean)) {
    return (
      <View aria-hidden style={[disc, toBackground(getColorByInitials(...initials))]}>
        <TRStyledText type={getTextType(width)} color={foundations.white}>
          {toCapitals(initials.join(''))}
        </TRStyledText>
      </View>
    );
  }

  const size = width + 8;
  return (
    <View style={[disc, styles.nobody, { width: size, height: size, borderRadius: size / 2 }]}>
      <TRIcon name="fa-solid fa-user" size={0.6 * width} />
    </View>
  );
});

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', marginTop: 4 },
  nobody: { backgroundColor: foundations.outlineCards },
});
