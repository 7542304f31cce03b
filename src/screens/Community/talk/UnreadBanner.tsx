import { StyleSheet, View } from 'react-native';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

/** Stands above the oldest message that was not read. Without a count it only keeps its room: nothing in view moves up. */
export const UnreadBanner = ({ count }: { count?: number }) =>
  count === undefined ? (
    <View style={[styles.banner, styles.gone]} aria-hidden>
      <TRStyledText type="semiBold"> </TRStyledText>
    </View>
  ) : (
    <FadeIn duration={1000}>
      <View style={styles.banner} testID="community-unread-banner">
        <TRStyledText type="semiBold">{t('new_unread_messages', { count })}</TRStyledText>
      </View>
    </FadeIn>
  );

const styles = StyleSheet.create({
  banner: {
    alignSelf: 'center',
    marginVertical: Metrics.GRIDx1,
    paddingHorizontal: Metrics.GRIDx3,
    paddingVertical: Metrics.GRIDx1,
    borderWidth: 1,
    borderColor: defaultColors.default.blue.secondary900,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  gone: { opacity: 0 },
});
