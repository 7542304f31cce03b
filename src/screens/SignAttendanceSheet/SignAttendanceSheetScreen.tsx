import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { saveSignature } from '@/modules/sessions/signatures/actions';
import { getSignatureErrorFlag, getSignaturesFlagKey } from '@/modules/sessions/signatures/constants';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { useBackButton } from '@/screens/Step/useLeaving';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { Sheet } from './Sheet';

/** To the page below. The one that has led here would only open the sheet again. */
function leave(): void {
  if (NavigationService.navigationRef.canGoBack()) NavigationService.goBack();
  else NavigationService.replace('Main');
}

/** The route "SignAttendanceSheet": a half-day that the learner has attended. Nothing leads off it but a signature. */
export function SignAttendanceSheetScreen({ route }: { route: { params: RouteParams['SignAttendanceSheet'] } }) {
  const { pendingSignature, parentScreen } = route.params;
  const { salt, sessionId, sessionSubscriptionId, period, sessionTitle, sessionDate, sessionPeriod } = pendingSignature;
  const dispatch = useDispatch();
  const name = useRef('');
  const orientation = useScreenOrientation();
  const isLandscape = Metrics.isLandscape(orientation);
  const isConnected = useIsConnected();
  const isSaving = useLocalFlag(getSignaturesFlagKey('SAVE_LOADING', sessionId));
  // Whoever cannot sign must not be caught here.
  const hasFailed = useLocalFlag(getSignatureErrorFlag(sessionId));
  useBackButton(() => hasFailed && leave());

  return (
    <View style={styles.page}>
      <TRHeader title={t('sign_attendance_sheet')} headerLeft={hasFailed && <TRBackButton onPress={leave} />} />
      <View style={[styles.content, isLandscape && styles.besideNotch, isConnected && styles.aboveEdge]}>
        <Sheet
          // A turn takes what is drawn from the pad, but not a typed name.
          key={orientation}
          title={parentScreen.routeParams.title || sessionTitle}
          sessionDate={sessionDate}
          sessionPeriod={sessionPeriod}
          isLandscape={isLandscape}
          name={name}
          onSign={(picture) =>
            dispatch(saveSignature(picture, salt, sessionId, sessionSubscriptionId, period, parentScreen))
          }
        />
        {/* Back stays free. */}
        <TROverlayLoader show={isSaving} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flex: 1, padding: Spacing.PADDING },
  besideNotch: { paddingHorizontal: Spacing.SCREEN_HORIZONTAL_PADDING },
  aboveEdge: { paddingBottom: Spacing.PADDING + DeviceInsets.getBottomSpace() },
});
