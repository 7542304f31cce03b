import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useFetchOnOpening } from '@/components/hooks/useFetchOnOpening';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { t } from '@/i18n/i18n';
import { logOut } from '@/modules/authentication/actions';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { fetchProfile } from '@/modules/profile/actions';
import { FLAGS } from '@/modules/profile/constants';
import { lastFetchDateSelector } from '@/modules/profile/selectors';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { ProfileHeadingContainer } from './heading/ProfileHeadingContainer';
import { ReachedContainer } from './ReachedContainer';

const isLoadingSelector = createFlagSelector(FLAGS.FETCH_PROFILE_LOADING, true);

const openSettings = () => NavigationService.navigate('Settings', {});

/** Who the user is, and what they have reached. What is known of that shows at once. */
export function ProfileScreen() {
  usePageTitle(t('profile'));
  const dispatch = useDispatch();
  const lastFetchDate = useSelector(lastFetchDateSelector);
  useFetchOnOpening(() => dispatch(fetchProfile()), lastFetchDate);
  const isLoading = useSelector(isLoadingSelector) && !lastFetchDate;
  const isError = useLocalFlag('PROFILE_ERROR') && !lastFetchDate;
  const isLandscape = useIsLandscape();

  if (isLoading) return <TRLoader />;
  if (isError) {
    return (
      <LoadFailure
        iconName="fa-solid fa-user"
        onRetry={() => dispatch(fetchProfile())}
        secondaryButton={{
          text: t('disconnection'),
          type: 'wire',
          onPress: () => dispatch(logOut('profile', 'Error while fetching profile, user opted logout')),
        }}
        testID="profile-error"
      />
    );
  }
  return (
    <View style={[styles.page, isLandscape && styles.besideNotch]} testID="profile-screen">
      <View style={styles.header}>
        <TRStatusBarSpacer />
        <TRTouchableOpacity
          role="button"
          aria-label={t('settings')}
          onPress={openSettings}
          style={styles.settings}
          testID="ProfileTabs_Settings_Icon"
        >
          <TRIcon name="fa-solid fa-gear" size={22} color={defaultColors.grey.medium} />
        </TRTouchableOpacity>
        <ProfileHeadingContainer />
      </View>
      <TRSeparator height={1} color={defaultColors.foundations.outlineCards} />
      <ReachedContainer />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
  header: { paddingVertical: Metrics.PAGE_PADDING, backgroundColor: defaultColors.foundations.white },
  settings: { alignSelf: 'flex-end', marginEnd: Metrics.PAGE_PADDING },
});
