/*
 * Draws the band with picture and title at the top of the configuration page and reports the same
 * title as the page's own. Both props are plain strings, so memo skips this band when the screen
 * renders again because another time was picked.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRItemHeading3 } from '@/components/cards/TRItemHeading3/TRItemHeading3';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRBoostConfigurationHeaderProps {
  /** Address of the picture. */
  image?: string | null;
  /**
   * Empty when the route brought no title: the screen passes '' then.
   */
  title: string;
}

/** Names the course or the path that is about to be boosted. */
export const TRBoostConfigurationHeader = memo(function TRBoostConfigurationHeader({
  image,
  title,
}: TRBoostConfigurationHeaderProps) {
  // Set here rather than in the screen, so page title and visible heading come from one value.
  usePageTitle(title);
  return (
    <View style={styles.header}>
      <TRItemHeading3 title={title} imageSource={image ?? undefined} onPress={null} />
    </View>
  );
});

const styles = StyleSheet.create({
  header: {
    paddingVertical: Spacing.NORMAL_PADDING,
    paddingHorizontal: Metrics.GRIDx4,
    borderBottomWidth: 0.5,
    borderColor: defaultColors.foundations.outlineCards,
    backgroundColor: defaultColors.foundations.white,
  },
});
