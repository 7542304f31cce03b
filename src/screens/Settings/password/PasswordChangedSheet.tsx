import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRSimpleBottomSheet } from '@/components/overlays/TRSimpleBottomSheet/TRSimpleBottomSheet';
import { t } from '@/i18n/i18n';
import { EVENTS, EventBus } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { RoundBadge } from '../RoundBadge';

/** Milliseconds. */
const READING_TIME = 2000;

/** Tells for a moment that the platform has taken the new password. */
export function PasswordChangedSheet() {
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const subscription = EventBus.subscribe(EVENTS.HIDE_CHANGE_PASSWORD_DIALOG, () => {
      sheet.current?.show();
      clearTimeout(timer);
      timer = setTimeout(() => sheet.current?.hide(), READING_TIME);
    });
    return () => {
      clearTimeout(timer);
      EventBus.remove(subscription);
    };
  }, []);
  return <TRSimpleBottomSheet ref={sheet} height={225} renderContent={renderContent} />;
}

const renderContent = () => (
  <View style={styles.content}>
    <RoundBadge size={Metrics.GRIDx8} color={defaultColors.contextual.quizGoodAnswer}>
      <TRIcon name="fa-solid fa-check" color={defaultColors.foundations.white} />
    </RoundBadge>
    <TRStyledText type="mSemiBold" align="center" role="status" style={styles.text}>
      {t('password_changed')}
    </TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Metrics.GRIDx3 },
  text: { width: '40%' },
});
