import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { useLocalFlag } from '@/modules/flags/selectors';
import { checkPendingSignatureByToken } from '@/modules/sessions/signatures/actions';
import { getSignaturesFlagKey } from '@/modules/sessions/signatures/constants';
import type { RouteParams } from '@/utils/navigation/routeParams';

type Params = RouteParams['SignAttendanceSheetVerify'];

/** The route "SignAttendanceSheetVerify", for whoever comes from a mail: the sheet, or a reason, takes its place. */
export function SignAttendanceSheetVerifyScreen({ route: { params } }: { route: { params: Params } }) {
  const { sessionId, signatureToken, data } = params;
  const dispatch = useDispatch();
  const isChecking = useLocalFlag(getSignaturesFlagKey('FETCH_LOADING', sessionId ?? ''));
  const check = useEffectEvent(() => void dispatch(checkPendingSignatureByToken(sessionId, signatureToken, data)));
  useEffect(() => check(), []);
  return (
    <View style={styles.page}>
      <TROverlayLoader show={isChecking} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
