import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useCountdown } from '@/components/hooks/useCountdown';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { isWithinPress, opensWindowsLater } from '@/platform/webview/press';
import { ToastsService } from '@/services/toasts/ToastsService';
import { Spacing } from '@/theme/Spacing';

interface StepOpeningProps {
  /** The sentence that announces the opening, with the time that is left. */
  announce: (seconds: string) => string;
  /** Whether the content opens outside of this page. */
  opensWindow: boolean;
  onOpen: () => void;
}

const SECONDS = 3;

/** For content of the web that opens by itself after a moment, or at once by a button. The button stays. */
export function StepOpening({ announce, opensWindow, onOpen }: StepOpeningProps) {
  const isConnected = useIsConnected();
  const opensByItself = !opensWindow || opensWindowsLater();
  const [isAnnouncing, setAnnouncing] = useState(opensByItself);
  const end = () => {
    setAnnouncing(false);
    // Browsers refuse a window that opens long after the last press. The button is there for that.
    if (isConnected && (!opensWindow || isWithinPress())) onOpen();
  };
  const { timer, cancel } = useCountdown(SECONDS, end, !opensByItself);
  const open = () => {
    cancel();
    setAnnouncing(false);
    if (isConnected) onOpen();
    else ToastsService.showError(t('no_connection'));
  };

  const seconds = TextFormatter.wrapText(t('n_seconds', { count: Number(timer) }));
  return (
    <View style={styles.page} testID="step-opening">
      {isAnnouncing && TextFormatter.formatBoldText(announce(seconds), null, { align: 'center', style: styles.text })}
      <TRButton
        text={t('open_step_content')}
        iconName="fa-solid fa-up-right-from-square"
        iconSize={16}
        iconPosition="right"
        onPress={open}
        style={styles.button}
        testID="open-step-content"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center' },
  text: { marginHorizontal: Spacing.PADDING },
  button: { alignSelf: 'center', marginTop: Spacing.BIGGER_PADDING },
});
