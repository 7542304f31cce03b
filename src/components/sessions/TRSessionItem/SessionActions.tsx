import { StyleSheet, View } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { t } from '@/i18n/i18n';
import type { SessionView } from '@/modules/sessions/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { Metrics } from '@/theme/Metrics';

interface SessionActionsProps {
  session: SessionView;
  isConnected: boolean;
  /** Books the place, or gives it back. */
  onBook: () => void;
}

export const SessionActions = ({ session, isConnected, onBook }: SessionActionsProps) => (
  <View style={styles.row}>
    {(session.canRegister || session.canUnregister) && (
      <TRButton
        type={session.sessionRegistered ? 'wire' : 'full'}
        text={t(session.sessionRegistered ? 'unsubscribe' : 'subscribe')}
        disabled={!isConnected}
        onPress={onBook}
        testID="session-item-register-button"
      />
    )}
    {session.meetingUrl !== '' && (
      <TRButton text={t('join')} onPress={() => LinkingService.openUrl(session.meetingUrl)} testID="session_join" />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: Metrics.GRIDx2 },
});
