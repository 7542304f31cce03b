import { StyleSheet, View } from 'react-native';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRFab } from '@/components/buttons/TRFab/TRFab';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface ToNewestProps {
  /** Something there was not read. */
  hasUnread: boolean;
  onPress: () => void;
}

/** Leads whoever reads older messages back to the newest one. */
export function ToNewest({ hasUnread, onPress }: ToNewestProps) {
  if (useIsCovered()) return null;
  return (
    <View style={styles.place}>
      <FadeIn duration={300}>
        <TRFab
          size={SIZE}
          backgroundColor={defaultColors.default.blue.secondary900}
          iconName="fa-solid fa-arrow-down"
          iconSize={16}
          onPress={onPress}
          containerStyle={styles.button}
          accessibilityLabel={t('sort_date_desc')}
          testID="community-to-newest"
        />
        {hasUnread && <View style={styles.dot} testID="community-to-newest-dot" />}
      </FadeIn>
    </View>
  );
}

const SIZE = 40;
const DOT_SIZE = 12;

const styles = StyleSheet.create({
  place: { position: 'absolute', end: Metrics.GRIDx3, bottom: Spacing.NORMAL_PADDING, zIndex: 1 },
  button: { margin: 0 },
  dot: {
    position: 'absolute',
    top: 0,
    end: 0,
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderWidth: 1,
    borderColor: defaultColors.foundations.white,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: defaultColors.contextual.notification,
    pointerEvents: 'none',
  },
});
