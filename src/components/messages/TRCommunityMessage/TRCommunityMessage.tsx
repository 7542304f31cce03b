import { memo, useMemo } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { TRCommunityFiles } from '@/components/messages/TRCommunityFiles/TRCommunityFiles';
import { TRCommunityReactionsList } from '@/components/messages/TRCommunityReactionsList/TRCommunityReactionsList';
import { TRCommunityTrainingCard } from '@/components/messages/TRCommunityTrainingCard/TRCommunityTrainingCard';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import type { MessageFile, ReceivedId, TrainingShare } from '@/modules/community/types';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { useCurrentUser } from '@/modules/profile/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

export interface TRCommunityMessageProps {
  messageId: number;
  talkId: number;
  displayName: string;
  firstName: string;
  lastName: string;
  /** The author's. */
  userId?: ReceivedId;
  /** Of the author, when the message was fetched. */
  picture: string;
  /** As it is shown. */
  date: string;
  /** HTML. */
  message: string;
  /** With its kind in the user's language. */
  trainingData?: TrainingShare | null;
  isPinned?: boolean;
  isEdited?: boolean;
  files?: MessageFile[];
  /** The message was deleted. */
  disabled?: boolean;
  /** The message stands above its answers, as wide as the screen. */
  isThreadMainMessage?: boolean;
  /** In the list of its owner, whose first message can be a step of a tour. */
  index?: number;
  messageTourGuideProps?: Omit<TRTourGuideZoneProps, 'children'>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Leads to the message's thread. */
  onPressToThread?: () => void;
}

const { foundations, grey, default: colors } = defaultColors;

/** Inside of the frame of a card that has a page's padding around it. */
const useTextWidth = (): number => useWindowDimensions().width - 2 * (Metrics.GRIDx2 + Metrics.CARD_PADDING + 1);

/** One message of the community, wherever messages are listed. */
export const TRCommunityMessage = memo(function TRCommunityMessage({
  index = 0,
  messageTourGuideProps,
  isThreadMainMessage = false,
  containerStyle,
  ...message
}: TRCommunityMessageProps) {
  const { messageId, talkId, isPinned = false, disabled = false } = message;
  const { primary } = useCustomizationColors();
  // Nothing else is known of one that was deleted before it could be loaded.
  const heading = (!disabled || message.date !== '') && <Heading {...message} />;
  return (
    <View
      style={[
        styles.card,
        isThreadMainMessage && styles.wide,
        isPinned && [styles.pinned, { borderStartColor: primary }],
        containerStyle,
      ]}
    >
      {index === 0 && messageTourGuideProps ? (
        <TRTourGuideZone {...messageTourGuideProps}>{heading}</TRTourGuideZone>
      ) : (
        heading
      )}
      <Body {...message} isThreadMainMessage={isThreadMainMessage} />
      {!disabled && <TRCommunityReactionsList messageId={messageId} talkId={talkId} />}
    </View>
  );
});

type HeadingProps = Pick<
  TRCommunityMessageProps,
  'displayName' | 'firstName' | 'lastName' | 'userId' | 'picture' | 'date' | 'isPinned' | 'isEdited'
>;

function Heading({ displayName, firstName, lastName, userId, picture, date, isPinned, isEdited }: HeadingProps) {
  const { primary } = useCustomizationColors();
  const { id, img } = useCurrentUser();
  const ownPicture = Number(userId) === Number(id) && img;
  return (
    <View style={styles.heading}>
      {isPinned && (
        <View style={styles.pinnedRow}>
          <TRIcon name="fa-solid fa-thumbtack" size={device.isTablet() ? 12 : 10} color={primary} />
          <TRStyledText type="s" color={grey.medium}>
            {t('pinned')}
          </TRStyledText>
        </View>
      )}
      <View style={styles.author}>
        <TRAvatar width={40} imageUrl={ownPicture || picture} firstName={firstName} lastName={lastName} />
        <View style={styles.names}>
          <TRStyledText type="bold" numberOfLines={2}>
            {displayName}
          </TRStyledText>
          <TRStyledText type="s" color={grey.medium}>
            {isEdited ? `${date}  •  ${t('edited')}` : date}
          </TRStyledText>
        </View>
      </View>
    </View>
  );
}

type BodyProps = Omit<TRCommunityMessageProps, 'index' | 'messageTourGuideProps' | 'containerStyle'>;

function Body({
  displayName,
  picture,
  date,
  message,
  trainingData,
  disabled,
  files,
  isPinned,
  isThreadMainMessage,
  onPressToThread,
}: BodyProps) {
  const textWidth = useTextWidth();
  const user = useMemo(() => ({ imageUrl: picture, displayName }), [picture, displayName]);

  if (trainingData) {
    const { id, title, type, imageUrl } = trainingData;
    return <TRCommunityTrainingCard trainingId={id} title={title} subtitle={type} image={imageUrl} message={message} />;
  }
  if (disabled) {
    return (
      <View style={styles.deleted}>
        <TRIcon name="fa-solid fa-xmark-large" size={14} color={colors.blue.secondary900} />
        <TRStyledText style={styles.deletedText}>{t('answer_deleted')}</TRStyledText>
      </View>
    );
  }
  return (
    <>
      {message !== '' && (
        <TRHtmlRenderer
          html={message}
          mediaMaxWidth={textWidth}
          hidesFrames
          shouldAdjustImages
          usePrimaryColorLink={false}
        />
      )}
      <TRCommunityFiles
        files={files}
        shouldLoadOnMount={false}
        user={user}
        messageDateCreated={date}
        isThreadMainMessage={isThreadMainMessage}
        isPinned={isPinned}
        onPressToThread={onPressToThread}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: Metrics.GRIDx2,
    paddingHorizontal: Metrics.CARD_PADDING,
    paddingVertical: Metrics.GRIDx2,
    borderWidth: 1,
    borderColor: foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: foundations.white,
  },
  wide: { borderStartWidth: 0, borderEndWidth: 0, borderRadius: 0 },
  pinned: { borderStartWidth: 5 },
  heading: { gap: Metrics.GRIDx1 },
  pinnedRow: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx1 },
  author: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  names: { flex: 1 },
  deleted: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx2,
    padding: Metrics.GRIDx2,
    borderWidth: 1,
    borderColor: colors.blue.secondary900,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  deletedText: { flexShrink: 1 },
});
