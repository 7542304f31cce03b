import { StyleSheet, View } from 'react-native';
import { TRButton, type TRButtonProps } from '@/components/buttons/TRButton/TRButton';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { NotificationAction } from '@/modules/notifications/answers';
import { getNotificationFlag } from '@/modules/notifications/constants';
import type { RequestAnswer } from '@/modules/notifications/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

type Look = Pick<TRButtonProps, 'iconName' | 'color' | 'style'>;

const GRANTED: Look = { iconName: 'fa-solid fa-check', color: defaultColors.grey.light };
const REFUSED: Look = { iconName: 'fa-solid fa-xmark-large', color: defaultColors.grey.light };
const OVER: Look = { iconName: 'fa-solid fa-check', style: { opacity: 0.2 } };

/** Of a request that needs no answer any more. */
const LOOKS: Record<Exclude<NotificationAction, 'none'>, Look> = {
  accepted: GRANTED,
  validated: GRANTED,
  refused: REFUSED,
  declined: REFUSED,
  resolved: OVER,
  cancelled: OVER,
};

interface RequestButtonsProps {
  notificationId: number | string;
  status: NotificationAction;
  onAnswer: (answer: RequestAnswer) => void;
}

export function RequestButtons({ status, ...request }: RequestButtonsProps) {
  return (
    <View style={styles.row}>
      {status === 'none' ? <OpenRequest {...request} /> : <Button {...LOOKS[status]} text={t(status)} disabled />}
    </View>
  );
}

function OpenRequest({ notificationId, onAnswer }: Omit<RequestButtonsProps, 'status'>) {
  const isAccepting = useLocalFlag(getNotificationFlag(notificationId, 'accepted'));
  const isDeclining = useLocalFlag(getNotificationFlag(notificationId, 'declined'));
  const disabled = isAccepting || isDeclining;
  return (
    <>
      <Button
        text={t('accept')}
        iconName="fa-solid fa-check"
        isLoading={isAccepting}
        disabled={disabled}
        onPress={() => onAnswer('accepted')}
      />
      <Button
        text={t('decline')}
        iconName="fa-solid fa-xmark-large"
        isLoading={isDeclining}
        disabled={disabled}
        onPress={() => onAnswer('declined')}
      />
    </>
  );
}

const Button = (props: TRButtonProps) => <TRButton {...props} styleButtonContainer={styles.button} />;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Spacing.NORMAL_PADDING,
    paddingHorizontal: Metrics.CARD_PADDING,
    paddingBottom: Metrics.CARD_PADDING,
  },
  button: { minWidth: 120, minHeight: 40 },
});
