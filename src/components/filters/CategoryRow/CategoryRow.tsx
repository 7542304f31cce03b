import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface CategoryRowProps {
  role: 'checkbox' | 'radio';
  id: number;
  name: string;
  imageUrl?: string;
  isSelected: boolean;
  onPress: () => void;
  /** Chosen sub-categories, told after the name. */
  count?: number;
  /** Folds the sub-categories, at first and whenever it changes. */
  isFolded?: boolean;
  /** The rows of the sub-categories. */
  children: readonly ReactNode[];
}

/** A category that can be chosen and, with sub-categories, unfolded beside that. */
export function CategoryRow({
  role,
  id,
  name,
  imageUrl = '',
  isSelected,
  onPress,
  count = 0,
  isFolded = true,
  children,
}: CategoryRowProps) {
  const counted = count > 0 ? ` (${count})` : '';
  const row = (
    <MarkedRow isSelected={isSelected} label={name + counted} onPress={onPress} role={role} testID={`category_${id}`}>
      <TRImage
        source={{ uri: imageUrl }}
        width={PICTURE_SIZE}
        height={PICTURE_SIZE}
        borderRadius={Spacing.BORDER_RADIUS}
        placeholderIconName="fa-solid fa-graduation-cap"
      />
      <TRStyledText useDefaultLineHeight style={styles.name}>
        {name}
        {counted !== '' && <TRStyledText useDefaultLineHeight>{counted}</TRStyledText>}
      </TRStyledText>
    </MarkedRow>
  );
  if (children.length === 0) return row;

  return (
    <TRCollapsibleItem
      alwaysShowCollapsedIcon
      collapsedIcon="fa-solid fa-chevron-up"
      collapsible={isFolded}
      heading={row}
      testID={`category_${id}_section`}
      toggleLabel={name}
    >
      <View style={styles.subCategories}>{children}</View>
    </TRCollapsibleItem>
  );
}

const PICTURE_SIZE = 28;

const styles = StyleSheet.create({
  name: { flex: 1 },
  subCategories: { gap: Metrics.GRIDx3, marginStart: Metrics.GRIDx5, marginTop: Metrics.GRIDx3 },
});
