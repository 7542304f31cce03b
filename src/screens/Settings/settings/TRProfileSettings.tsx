import { Alert, ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { getSetting } from '@/config/buildSettings';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import {
  changePasswordPreventedSelector,
  termsOfUseActivatedSelector,
} from '@/modules/authentication/selectors/policy';
import { privacyPolicySelector } from '@/modules/companyinfos/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { removeImageCache, requestAccountDeletion } from '@/modules/profile/actions';
import { FLAGS, getFlag } from '@/modules/profile/constants';
import { removeDownloadedResources } from '@/modules/resources/actions';
import { removeDowloadedSteps } from '@/modules/steps/actions';
import { FLAGS as STEPS_FLAGS } from '@/modules/steps/constants';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { cardStyle } from '../cardStyle';
import { BiometricsRow } from './BiometricsRow';
import { CookiesRow } from './CookiesRow';
import { CrashTests } from './CrashTests';
import { LanguageRow } from './LanguageRow';
import { LogOutButton } from './LogOutButton';
import { NotificationsRow } from './NotificationsRow';
import { ButtonRow, LinkRow } from './SettingRow';
import { TRProfileFormComponent } from './TRProfileFormComponent';

const alertAccountDeletion = (onConfirm: () => void): void =>
  Alert.alert(
    t('settings_request_account_deletion'),
    t('settings_request_account_deletion_alert_message'),
    [
      { text: t('cancel'), style: 'cancel' },
      { text: t('ok'), style: 'destructive', onPress: onConfirm },
    ],
    { cancelable: true },
  );

/** The account, what lies on the device, and the way out. */
export const TRProfileSettings = ({ setShowChangePasswordModal }: { setShowChangePasswordModal: () => void }) => (
  <ScrollView contentContainerStyle={styles.page} testID="SettingsScreen_ScrollView">
    <View style={cardStyle}>
      <LanguageRow />
      <PasswordRow onPress={setShowChangePasswordModal} />
      <RemovalRows />
      <CookiesRow />
      <DeletionRow />
      <BiometricsRow />
      <NotificationsRow />
      <LegalRows />
      <CrashTests />
      <LogOutButton />
    </View>
    <TRProfileFormComponent
      type="feedback"
      codeEmoji="0x1F642"
      text={t('settings_feedback')}
      uri={buildValues.feedbackFormUrl}
    />
    <TRProfileFormComponent
      type="betaTester"
      codeEmoji="0x1F451"
      text={t('i_want_to_be_a_beta_tester')}
      uri={buildValues.betaTesterFormUrl}
    />
    <TRStyledText type="s" align="center" color={defaultColors.grey.medium}>
      {t('version', { version: `${getSetting('displayVersion')} rev.${getSetting('dist')}` })}
    </TRStyledText>
  </ScrollView>
);

function PasswordRow({ onPress }: { onPress: () => void }) {
  const isPrevented = useSelector(changePasswordPreventedSelector);
  const isUpdating = useLocalFlag(FLAGS.UPDATE_PASSWORD_LOADING);
  if (isPrevented) return null;
  return <ButtonRow label={t('password')} button={t('change')} isBusy={isUpdating} onPress={onPress} />;
}

function RemovalRows() {
  const dispatch = useDispatch();
  const isRemovingSteps = useLocalFlag(STEPS_FLAGS.DOWNLOADED_STEPS_REMOVE_LOADING);
  const isRemovingCache = useLocalFlag('REMOVE_IMAGE_CACHE_LOADING');
  const button = t('remove');
  return (
    <>
      <ButtonRow
        label={t('remove_downloaded_trainings')}
        button={button}
        isBusy={isRemovingSteps}
        onPress={() => dispatch(removeDowloadedSteps())}
      />
      <ButtonRow
        label={t('remove_downloaded_resources')}
        button={button}
        onPress={() => dispatch(removeDownloadedResources())}
      />
      <ButtonRow
        label={t('remove_img_cache')}
        button={button}
        isBusy={isRemovingCache}
        onPress={() => dispatch(removeImageCache())}
      />
    </>
  );
}

function DeletionRow() {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const isRequesting = useLocalFlag(getFlag('LOADING_REQUEST_ACCOUNT_DELETION'));
  if (!isConnected) return null;
  return (
    <ButtonRow
      label={t('settings_request_account_deletion')}
      button={t('request')}
      isBusy={isRequesting}
      onPress={() => alertAccountDeletion(() => void dispatch(requestAccountDeletion()))}
    />
  );
}

function LegalRows() {
  const hasTerms = useSelector(termsOfUseActivatedSelector);
  const privacyPolicyLink = useSelector(privacyPolicySelector);
  return (
    <>
      {hasTerms && <LinkRow label={t('terms_of_service')} onPress={() => NavigationService.navigate('Terms')} />}
      {privacyPolicyLink !== '' && (
        <LinkRow
          label={t('privacy_policy')}
          onPress={() => void LinkingService.openUrlInAppBrowser(privacyPolicyLink)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: Spacing.NORMAL_PADDING, paddingVertical: Metrics.PAGE_PADDING },
});
