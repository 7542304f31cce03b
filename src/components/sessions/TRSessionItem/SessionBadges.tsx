import { StyleSheet, View } from 'react-native';
import { BADGE_HEIGHT, TRBadge } from '@/components/status/TRBadge/TRBadge';
import { t } from '@/i18n/i18n';
import type { SessionView } from '@/modules/sessions/types';

interface SessionBadgesProps {
  session: Pick<SessionView, 'timeState' | 'sessionState' | 'sessionRegistered'>;
  /** Whether the learner sees what the organiser says. */
  usePendingState: boolean;
}

/** What the clock says of a session, then what its organiser says. */
const STATES = {
  upcoming: { type: 'info', text: 'time_state_upcoming' },
  ongoing: { type: 'success', text: 'time_state_ongoing' },
  finished: { type: 'danger', text: 'time_state_finished' },
  pending: { type: 'warning', text: 'session_states.pending' },
  validated: { type: 'success', text: 'session_states.validated' },
} as const;

const isKnown = (state: string): state is keyof typeof STATES => Object.hasOwn(STATES, state);

/** None for a word that no text explains. */
function StateBadge({ state }: { state?: string | null }) {
  if (!state || !isKnown(state)) return null;
  const { type, text } = STATES[state];
  return <TRBadge type={type} text={t(text)} testID={`session-item-badge-${state}`} />;
}

/** Stands on the upper edge of a card, half of it outside. */
export const SessionBadges = ({ session, usePendingState }: SessionBadgesProps) => (
  <View style={styles.row}>
    <StateBadge state={session.timeState} />
    {usePendingState && <StateBadge state={session.sessionState} />}
    {session.sessionRegistered && (
      <TRBadge type="secondary" text={t('session_registered')} testID="session-item-badge-registered" />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', marginTop: -BADGE_HEIGHT / 2 },
});
