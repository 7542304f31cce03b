import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { ignoreSecondPress, LATE_SECOND_PRESS } from '@/components/overlays/Layers/secondPress';
import { BADGE_HEIGHT } from '@/components/status/TRBadge/TRBadge';
import { t } from '@/i18n/i18n';
import faceToFace from '@/images/illu/learning/face-to-face-session.svg';
import virtual from '@/images/illu/learning/virtual-session.svg';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { SessionView } from '@/modules/sessions/types';
import { device } from '@/platform/device';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { TimeHelper } from '@/utils/TimeHelper';
import { SessionActions } from './SessionActions';
import { SessionBadges } from './SessionBadges';
import { SessionFacts } from './SessionFacts';

interface TRSessionItemProps {
  /** One of a module's sessions, or one that the learner has booked. */
  item: SessionView;
  /** Books a place, or gives it back when there is one. */
  handleSubscription?: (sessionId: SessionView['sessionId'], isRegistered: boolean) => void;
  openDescription: (html: string) => void;
  onDatePress?: () => void;
  /** Whether the learner sees what the organiser says of the session. */
  usePendingState?: boolean;
  isConnected?: boolean;
}

const IMAGE_SIZE = 44;
const CALENDAR_SIZE = device.isTablet() ? 30 : 20;

/** All about one session, and what the learner can do about it. */
export const TRSessionItem = memo(function TRSessionItem({
  item,
  handleSubscription = doNothing,
  openDescription,
  onDatePress = doNothing,
  usePendingState = false,
  isConnected = true,
}: TRSessionItemProps) {
  const { sessionId, sessionStartDate, sessionEndDate, sessionRegistered } = item;
  const hasUrl = LinkingService.isWebUrl(item.sessionAddress);
  return (
    <View
      style={[cardButtonStyles.card, styles.card]}
      testID={`session-item-${sessionId}-${hasUrl ? 'with' : 'without'}-url`}
    >
      <SessionBadges session={item} usePendingState={usePendingState} />
      <View style={styles.header}>
        <TRImage
          source={item.sessionType === 'virtual' ? virtual : faceToFace}
          width={IMAGE_SIZE}
          height={IMAGE_SIZE}
        />
        <TRStyledText type="sSemiBold" color={defaultColors.grey.medium} style={styles.date}>
          {TimeHelper.formatSessionDate(sessionStartDate, sessionEndDate)}
        </TRStyledText>
        <CalendarButton onPress={onDatePress} />
      </View>
      <SessionFacts session={item} openDescription={openDescription} />
      {item.canPerformActions && (
        <SessionActions
          session={item}
          isConnected={isConnected}
          onBook={() => handleSubscription(sessionId, Boolean(sessionRegistered))}
        />
      )}
    </View>
  );
});

function CalendarButton({ onPress }: { onPress: () => void }) {
  const { primary } = useCustomizationColors();
  const add = () => {
    // Each press gives an event of its own.
    ignoreSecondPress(LATE_SECOND_PRESS);
    onPress();
  };
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={t('accessibility.general.add_to_calendar')}
      onPress={add}
      style={[styles.calendar, { borderColor: primary }]}
      testID="session_calendar"
    >
      <TRIcon name="calendar" size={CALENDAR_SIZE} color={primary} />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { gap: Metrics.GRIDx3, marginTop: BADGE_HEIGHT / 2, padding: Metrics.CARD_PADDING, paddingTop: 0 },
  header: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  date: { flex: 1 },
  calendar: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 2 * CALENDAR_SIZE,
    height: 2 * CALENDAR_SIZE,
    borderWidth: 1,
    borderRadius: CALENDAR_SIZE,
  },
});
