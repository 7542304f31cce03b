import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TabView } from '@/components/pages/TabView/TabView';
import type { TabRoute } from '@/components/pages/TabView/types';
import { useOwnTabIndex } from '@/components/pages/TabView/useTabIndex';
import { t } from '@/i18n/i18n';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { TRProfileInformation } from './information/TRProfileInformation';
import { ChangePasswordDialogContainer } from './password/ChangePasswordDialogContainer';
import { PasswordChangedSheet } from './password/PasswordChangedSheet';
import { UpdateProfileContainer } from './profile/UpdateProfileContainer';
import { TRProfileSettings } from './settings/TRProfileSettings';
import { TRProfileHeader } from './TRProfileHeader';

type OpenDialog = 'profile' | 'password' | undefined;

/** What the company knows of the user, and what they decide themselves. */
export function SettingsScreen() {
  const { width } = useWindowDimensions();
  const isLandscape = useIsLandscape();
  const [dialog, setDialog] = useState<OpenDialog>();
  const [index, setIndex] = useOwnTabIndex(0);
  const routes: TabRoute[] = [
    { key: 'myInformation', title: t('my_information'), testID: 'settings-screen-tab-my-information' },
    { key: 'settings', title: t('settings'), testID: 'settings-screen-tab-settings' },
  ];
  const close = () => setDialog(undefined);

  return (
    <View
      style={[styles.page, isLandscape && { marginHorizontal: DeviceInsets.getHorizontalSpace() }]}
      testID="settings-screen"
    >
      <TRProfileHeader />
      <TabView
        lazy
        navigationState={{ index, routes }}
        onIndexChange={setIndex}
        renderScene={({ route }) =>
          route.key === 'settings' ? (
            <TRProfileSettings setShowChangePasswordModal={() => setDialog('password')} />
          ) : (
            <TRProfileInformation onEdit={() => setDialog('profile')} />
          )
        }
        initialLayout={{ width }}
        tabStyle={styles.tabs}
        testID="ProfileSettings_TabView"
      />
      <UpdateProfileContainer show={dialog === 'profile'} onDismiss={close} />
      <ChangePasswordDialogContainer showChangePasswordModal={dialog === 'password'} onDismissPasswordModal={close} />
      <PasswordChangedSheet />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  tabs: { borderTopWidth: 1, borderTopColor: defaultColors.foundations.outlineCards },
});
