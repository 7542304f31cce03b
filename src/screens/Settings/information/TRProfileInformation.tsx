import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS } from '@/modules/profile/constants';
import { customFieldsGenerator, toReadableValue } from '@/modules/profile/formFields';
import { userSelector } from '@/modules/profile/selectors';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { cardStyle } from '../cardStyle';

const { whiteLabel, subdomain } = WhiteLabelConfig.app;
/** In the makers' own edition the accounts are kept elsewhere. */
const canEdit = !(whiteLabel && subdomain === 'learn.palvex.example');

const isTablet = device.isTablet();

/** What the company knows of the user. */
export function TRProfileInformation({ onEdit }: { onEdit: () => void }) {
  const [customFieldsSelector] = useState(customFieldsGenerator);
  const customFields = useSelector(customFieldsSelector);
  const user = useSelector(userSelector);
  const isLoading = useLocalFlag(FLAGS.FETCH_COMPANY_LANGUAGES_LOADING);
  const isUpdating = useLocalFlag(FLAGS.UPDATE_USER_LOADING);
  const isConnected = useIsConnected();
  const isLandscape = useIsLandscape();
  // What is known shows while it is fetched anew.
  if (isLoading && isConnected && customFields.length === 0) return <TRLoader />;

  return (
    <ScrollView contentContainerStyle={styles.page} testID="profile-information">
      <View style={[cardStyle, styles.card, isTablet && isLandscape && styles.wideCard]}>
        <TRProfileRenderRow title={t('profile_username')} subTitle={user.username} />
        <TRProfileRenderRow title={t('email')} subTitle={user.email} />
        <TRProfileRenderRow title={t('first_name')} subTitle={user.firstname} />
        <TRProfileRenderRow title={t('last_name')} subTitle={user.lastname} />
        <TRProfileRenderRow title={t('phone')} subTitle={user.phonenumber} />
        <TRProfileRenderRow title={t('timezone')} subTitle={user.timezone} />
        <TRProfileRenderRow title={t('biography')} subTitle={user.description} />
        {customFields.map((field) => (
          <TRProfileRenderRow
            key={field.value}
            title={field.label.replace('*', '')}
            subTitle={toReadableValue(field)}
          />
        ))}
        {canEdit && (
          <TRButton
            text={t('edit_my_profile')}
            isLoading={isUpdating || isLoading}
            onPress={onEdit}
            style={styles.button}
            testID="edit-my-profile"
          />
        )}
      </View>
    </ScrollView>
  );
}

const NO_VALUE = ['', 'undefined'];

const TRProfileRenderRow = ({ title, subTitle = '' }: { title: string; subTitle?: string }) => (
  <View>
    <TRStyledText>{title}</TRStyledText>
    <TRStyledText type={isTablet ? 'mBold' : 'bold'} color={defaultColors.default.blue.secondary900}>
      {NO_VALUE.includes(subTitle) ? ' --' : subTitle}
    </TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  page: { paddingVertical: Metrics.PAGE_PADDING },
  card: { gap: Metrics.GRIDx3, paddingVertical: Metrics.PAGE_PADDING },
  wideCard: { paddingHorizontal: 64 },
  button: { alignSelf: 'center' },
});
