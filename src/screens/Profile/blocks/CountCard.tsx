import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRCard } from '@/components/cards/TRCard/TRCard';
import { type TranslationKey, t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { PictureProps } from '@/illustrations/Picture';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface CountCardProps {
  title: TranslationKey;
  Picture: ComponentType<PictureProps>;
  count: number;
  /** What is counted. */
  children: ReactNode;
  onPress: () => void;
}

/** How many of something the user has, and the way there. */
export const CountCard = ({ title, Picture, count, children, onPress }: CountCardProps) => (
  <TRCard title={toCapitals(t(title))} titleContainerStyle={styles.title} contentContainerStyle={styles.card}>
    <TRTouchableOpacity role="button" onPress={onPress} style={styles.row} testID={`profile-${title}`}>
      <Picture width={48} height={48} />
      <View style={styles.texts}>
        <TRStyledText type="bold" color="primary">
          {count}
        </TRStyledText>
        {children}
      </View>
      <Chevron />
    </TRTouchableOpacity>
  </TRCard>
);

const styles = StyleSheet.create({
  card: { marginBottom: 0, paddingBottom: 0 },
  title: { marginBottom: Spacing.SPACING_TEXT_ICON },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    padding: Spacing.NORMAL_PADDING,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  texts: { flex: 1 },
});
