import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { termsOfUseUrlSelector } from '@/modules/authentication/selectors/addresses';
import { privacyPolicySelector } from '@/modules/companyinfos/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { LinkingService } from '@/services/linking/LinkingService';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';

/** The button that signs up, and what one agrees to with it. */
export function Agreement({ onSubmit }: { onSubmit: () => void }) {
  const { primary } = useCustomizationColors();
  const termsUrl = useSelector(termsOfUseUrlSelector);
  const privacyUrl = useSelector(privacyPolicySelector);
  const text = t('sign_up_agreement', {
    terms: TextFormatter.wrapCustomText(t('terms_of_use')),
    privacy: TextFormatter.wrapCustomText(t('privacy_policy')),
  });
  const open = (piece: string) => void LinkingService.openUrl(piece === t('terms_of_use') ? termsUrl : privacyUrl);

  return (
    <View style={styles.footer} testID="registration-page-terms-privacy-texts-container-main">
      <TRButton
        onPress={onSubmit}
        style={Metrics.LOGIN_INPUT_WIDTH}
        testID="registration-page-submit-button"
        text={t('sign_up_register')}
      />
      <View testID="registration-page-terms-privacy-texts-container">
        <TRStyledText align="center" numberOfLines={3}>
          {TextFormatter.formatCustomText({ text, color: primary, isBold: true, onPress: open })}
        </TRStyledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    alignItems: 'center',
    gap: Metrics.GRIDx3,
    padding: Metrics.PAGE_PADDING,
    paddingBottom: Metrics.PAGE_PADDING + DeviceInsets.getBottomSpace(),
  },
});
