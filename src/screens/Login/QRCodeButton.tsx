import { useDispatch } from 'react-redux';
import { TRDivider } from '@/components/basics/TRDivider/TRDivider';
import { TRButton, type TRButtonProps } from '@/components/buttons/TRButton/TRButton';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { setCurrentScreen } from '@/modules/authentication/actions';
import { AuthScreens } from '@/modules/authentication/constants';
import { displayPermissionDenied, requestCameraPermission } from '@/services/permissions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Scanner } from './scanner';

const DARK = defaultColors.default.blue.secondary900;

const LOOK: Partial<TRButtonProps> = WhiteLabelConfig.app.whiteLabel
  ? { type: 'wire' }
  : { color: defaultColors.grey.light, iconColor: DARK, buttonTextProps: { color: DARK } };

/** Another way in: a code that somebody shows to the camera. */
export function QRCodeButton() {
  const dispatch = useDispatch();
  const onQRCodeButtonPress = async () => {
    if (!(await requestCameraPermission({ location: 'login_qrcode_button' }))) {
      displayPermissionDenied(t('camera_denied_text'));
      return;
    }
    try {
      await Scanner.preload();
      dispatch(setCurrentScreen(AuthScreens.QRCODE_STATE));
    } catch {
      ToastsService.showError(t('no_connection'));
    }
  };
  return (
    <>
      <TRDivider text={t('or')} color={DARK} borderColor={defaultColors.grey.light} lineWidth={40} />
      <TRButton
        {...LOOK}
        iconName="fa-solid fa-qrcode"
        onPress={onQRCodeButtonPress}
        style={Metrics.LOGIN_INPUT_WIDTH}
        testID="login-page-qrcode-button"
        text={t('scan_qr_code')}
      />
    </>
  );
}
