import { StyleSheet, View } from 'react-native';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRInfoModal } from '@/components/overlays/TRInfoModal/TRInfoModal';
import { t } from '@/i18n/i18n';
import { permissions } from '@/platform/permissions';
import { openSettings } from '@/services/permissions';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { RoundBadge } from '../RoundBadge';

interface NotificationsHelpProps {
  isOpen: boolean;
  isOn: boolean;
  /** Where the app itself can still ask for the permission. */
  onAsk: (() => Promise<void>) | undefined;
  onClose: () => void;
}

const TEXTS = {
  on: {
    title: 'deactivate_push_notifications',
    state: 'currently_you_are_receiving_notifications_of_the_application',
    lastStep: 'turn_off_allow_notifications',
  },
  off: {
    title: 'activate_push_notifications',
    state: 'currently_you_are_not_receiving_notifications_of_the_application',
    lastStep: 'turn_on_allow_notifications',
  },
} as const;

/** Where notifications are switched on and off. A browser's page cannot lead there. */
export function NotificationsHelp({ isOpen, isOn, onAsk, onClose }: NotificationsHelpProps) {
  const { title, state, lastStep } = isOn ? TEXTS.on : TEXTS.off;
  const button = onAsk
    ? { text: t('activate_push_notifications'), run: onAsk }
    : permissions.openSettings && { text: t('app_notif_settings_redirection'), run: openSettings };

  return (
    <TRInfoModal
      visible={isOpen}
      title={t(title)}
      onPressClose={onClose}
      FooterComponent={
        button && (
          <View style={styles.footer}>
            <TRSeparator height={1} color={defaultColors.foundations.outlineCards} />
            <TRButton
              text={button.text}
              onPress={() => {
                void button.run();
                onClose();
              }}
              style={styles.button}
            />
          </View>
        )
      }
      testID="boost_question_back_modal"
    >
      <View style={styles.content}>
        <TRStyledText>{t(state)}</TRStyledText>
        {!onAsk && (
          <>
            {permissions.openSettings && (
              <TRStyledText type="semiBold">{t('by_clicking_on_open_settings')}</TRStyledText>
            )}
            <Step number={1} text={t('then_go_to_notifications_page')} />
            <Step number={2} text={t(lastStep)} />
          </>
        )}
      </View>
    </TRInfoModal>
  );
}

const Step = ({ number, text }: { number: number; text: string }) => (
  <View style={styles.step}>
    <RoundBadge size={24} color={defaultColors.default.blue.secondary900}>
      <TRStyledText type="sBold" color={defaultColors.foundations.white} useDefaultLineHeight>
        {number}
      </TRStyledText>
    </RoundBadge>
    <TRStyledText style={styles.text}>{text}</TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: Metrics.GRIDx3 },
  step: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SPACING_TEXT_ICON },
  text: { flex: 1 },
  footer: { gap: Spacing.NORMAL_PADDING, marginTop: Spacing.NORMAL_PADDING },
  button: { paddingHorizontal: Spacing.MODAL_HORIZONTAL_PADDING },
});
