import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

const { medium } = defaultColors.grey;

/** Leads back to the notice, or closes the dialog where there was none. */
export const ChoicesHeader = ({ onBack, onClose }: { onBack?: () => void; onClose?: () => void }) => (
  <View style={[styles.header, !onBack && styles.atEnd]}>
    {onBack && (
      <TRTouchableOpacity role="button" aria-label={t('back')} onPress={onBack} style={styles.back}>
        <TRIcon name="fa-solid fa-arrow-left" size={16} color={medium} style={isRTLMode() && styles.mirrored} />
        <TRStyledText type="sBold" color={medium}>
          {toCapitals(t('back'))}
        </TRStyledText>
      </TRTouchableOpacity>
    )}
    {onClose && <CloseCross size={16} onPress={onClose} testID="user-consent-close" />}
  </View>
);

const SCHEME = /^[a-z][a-z\d+.-]*:/i;

/** Companies write down an address, or a whole link. */
const toLink = (contact: string): string => (SCHEME.test(contact) ? contact : `mailto:${contact}`);

interface ChoicesFooterProps {
  dpoEmail: string | null;
  isSending: boolean;
  onValidate: () => void;
}

export const ChoicesFooter = ({ dpoEmail, isSending, onValidate }: ChoicesFooterProps) => (
  <View style={styles.footer}>
    <TRButton text={t('validate_my_choices')} isLoading={isSending} onPress={onValidate} />
    <TRStyledText type="s" align="center">
      {t('modify_cookies_preferences')}
    </TRStyledText>
    <View>
      <TRStyledText type="s" align="center">
        {t('for_further_questions_contact')}
      </TRStyledText>
      {dpoEmail ? (
        <TRTouchableOpacity role="link" onPress={() => void LinkingService.openUrl(toLink(dpoEmail))}>
          <TRStyledText type="sBold" align="center" color="primary">
            {dpoEmail}
          </TRStyledText>
        </TRTouchableOpacity>
      ) : (
        <TRStyledText type="s" align="center">
          {t('your_gdpr_representative')}
        </TRStyledText>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row' },
  atEnd: { justifyContent: 'flex-end' },
  back: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  mirrored: { transform: [{ scaleX: -1 }] },
  footer: { gap: Metrics.GRIDx2 },
});
