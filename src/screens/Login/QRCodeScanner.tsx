import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRCamera } from '@/components/media/TRCamera/TRCamera';
import { t } from '@/i18n/i18n';
import { goBack, loginByCode } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TRLoginWaiting } from './TRLoginWaiting';

const { white } = defaultColors.foundations;

/** Reads a code that signs in whoever holds it. */
export function QRCodeScanner() {
  const dispatch = useDispatch();
  const isBusy = useLocalFlag(FLAGS.CODE_LOGIN_LOADING);
  const { bottom } = useSafeAreaInsets();
  // Offline, the notice below the app keeps that space clear.
  const marginBottom = useIsConnected() ? bottom : 0;
  return (
    <View style={[styles.body, { marginBottom }, !isBusy && styles.dark]} testID="login-page-qrcode-scanner">
      <TRCamera isActive={!isBusy} onCodeScanned={(text) => dispatch(loginByCode(text))} />
      {isBusy ? <TRLoginWaiting label={t('connection')} /> : <Finder onClose={() => dispatch(goBack())} />}
    </View>
  );
}

/** Lies over the picture, and shows where the code belongs. */
const Finder = ({ onClose }: { onClose: () => void }) => (
  <>
    <TRTouchableOpacity
      aria-label={t('close')}
      onPress={onClose}
      role="button"
      style={styles.close}
      testID="login-page-qrcode-close-button"
    >
      <TRIcon name="fa-solid fa-xmark-large" size={16} color={white} />
    </TRTouchableOpacity>
    <TRStyledText type="bold" align="center" color={white}>
      {t('scan_qr_code')}
    </TRStyledText>
    <View style={styles.frame}>
      <View style={[styles.corner, styles.topStart]} />
      <View style={[styles.corner, styles.topEnd]} />
      <View style={[styles.corner, styles.bottomStart]} />
      <View style={[styles.corner, styles.bottomEnd]} />
    </View>
  </>
);

const isTablet = device.isTablet();
const FRAME = isTablet ? 300 : 200;
const CORNER = isTablet ? 45 : 30;

const styles = StyleSheet.create({
  body: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.GRIDx4,
    paddingVertical: Metrics.GRIDx8,
  },
  dark: { backgroundColor: defaultColors.default.blue.secondary900 },
  close: { position: 'absolute', top: 0, end: 0, zIndex: 1, padding: Metrics.GRIDx4 },
  frame: { width: FRAME, height: FRAME },
  corner: { position: 'absolute', width: CORNER, height: CORNER, borderColor: white },
  topStart: { top: 0, start: 0, borderTopWidth: 1, borderStartWidth: 1 },
  topEnd: { top: 0, end: 0, borderTopWidth: 1, borderEndWidth: 1 },
  bottomStart: { bottom: 0, start: 0, borderBottomWidth: 1, borderStartWidth: 1 },
  bottomEnd: { bottom: 0, end: 0, borderBottomWidth: 1, borderEndWidth: 1 },
});
