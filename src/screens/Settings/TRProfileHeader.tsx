import { StyleSheet, View } from 'react-native';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { ProfileHeadingContainer } from '@/screens/Profile/heading/ProfileHeadingContainer';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

/** The user, beside the way back. */
export function TRProfileHeader() {
  usePageTitle(t('settings'));
  return (
    <View style={styles.band}>
      <TRStatusBarSpacer />
      <View style={styles.content}>
        <View style={styles.back}>
          <TRBackButton />
        </View>
        <ProfileHeadingContainer />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { backgroundColor: defaultColors.foundations.white },
  content: { paddingVertical: Spacing.NORMAL_PADDING },
  back: { position: 'absolute', start: 0, top: Spacing.NORMAL_PADDING, zIndex: 1 },
});
