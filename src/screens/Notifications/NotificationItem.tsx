import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRImage } from '@/components/media/TRImage/TRImage';
import type { RichTextProps } from '@/components/richText/html/richText/RichText';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { markReadNotifications, updateStateNotification } from '@/modules/notifications/actions';
import type { NotificationDisplayRecord, NotificationTab, RequestAnswer } from '@/modules/notifications/types';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { handleNotificationNavigation, handleUrlId } from './links';
import { RequestButtons } from './RequestButtons';

const IGNORED_STYLES: RichTextProps['ignoredStyles'] = ['color', 'backgroundColor', 'textDecorationColor'];
const TEXT_STYLE = { lineHeight: 20 };

interface NotificationItemProps {
  notification: NotificationDisplayRecord;
  tab: NotificationTab;
}

/** One entry of the lists behind the bell. A press anywhere follows the link of its text. */
export const NotificationItem = memo(function NotificationItem({ notification, tab }: NotificationItemProps) {
  const { notificationId, notificationData, notificationdefinitionId, isRead, actionStatus } = notification;
  const dispatch = useDispatch();
  const { primary } = useCustomizationColors();
  const { bold } = useFontStyles();
  // Known once the text has been read. Another text has a link of its own, or none.
  const lastLink = useRef({ text: '', href: '' });
  const getLink = () => (lastLink.current.text === notificationData ? lastLink.current.href : '');

  const open = (href: string) => {
    if (!isRead) dispatch(markReadNotifications(tab, notificationId));
    if (href) handleNotificationNavigation(notificationdefinitionId, notification.notificationExtraData, href);
  };
  const answer = (choice: RequestAnswer) => {
    const id = handleUrlId(getLink());
    if (id) dispatch(updateStateNotification(notificationId, id, notificationdefinitionId, choice));
  };

  return (
    <View style={styles.row}>
      {isRead ? (
        <View style={styles.mark} />
      ) : (
        <View
          accessible
          role="img"
          aria-label={t('new')}
          style={[styles.mark, highContrast.hiddenEdge, { backgroundColor: primary }]}
        />
      )}
      <View style={[styles.card, !isRead && styles.unread]} testID="notif_card">
        {/* Only a larger place to press: keyboards and screen readers have the links within. */}
        <TRTouchableOpacity accessible={false} focusable={false} onPress={() => open(getLink())} style={styles.content}>
          <NotificationPicture {...notification} />
          <View style={styles.texts}>
            <TRHtmlRenderer
              html={notificationData}
              baseFontStyle={TEXT_STYLE}
              linkStyle={{ ...bold, textDecorationLine: 'underline' }}
              ignoredStyles={IGNORED_STYLES}
              getLink={(href) => {
                lastLink.current = { text: notificationData, href };
              }}
              onLinkPress={open}
            />
            <TRStyledText type="s" color={defaultColors.grey.medium}>
              {notification.notificationCreated}
            </TRStyledText>
          </View>
        </TRTouchableOpacity>
        {tab === 'action' && actionStatus && (
          <RequestButtons notificationId={notificationId} status={actionStatus} onAnswer={answer} />
        )}
      </View>
    </View>
  );
});

function NotificationPicture({ notificationId, imageUrl }: NotificationDisplayRecord) {
  if (imageUrl) {
    return <TRImage source={{ uri: imageUrl }} recyclingKey={String(notificationId)} style={styles.picture} />;
  }
  return (
    <View style={[styles.picture, styles.bell]}>
      <TRIcon name="fa-solid fa-bell" size={27} color={defaultColors.grey.medium} />
    </View>
  );
}

const MARK_SIZE = 6;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  mark: { width: MARK_SIZE, height: MARK_SIZE, borderRadius: MARK_SIZE / 2 },
  card: {
    flex: 1,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: defaultColors.foundations.outlineCards,
  },
  unread: { backgroundColor: defaultColors.foundations.background },
  content: { flexDirection: 'row', gap: Metrics.GRIDx3, padding: Metrics.CARD_PADDING },
  texts: { flex: 1, gap: Metrics.GRIDx1 },
  picture: { width: 48, height: 48, borderRadius: 4 },
  bell: { alignItems: 'center', justifyContent: 'center' },
});
