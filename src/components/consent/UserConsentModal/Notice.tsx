import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { t } from '@/i18n/i18n';
import { CookieIllustration } from '@/illustrations/CookieIllustration';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { useIsWide } from './useIsWide';

export const Notice = () => (
  <View style={styles.notice}>
    <CookieIllustration width={65} height={65} />
    <TRStyledText type="lBold" align="center" role="heading">
      {t('our_mobile_app_uses_cookies')}
    </TRStyledText>
    <TRStyledText align="center">{t('cookies_offer_best_experience')}</TRStyledText>
  </View>
);

interface NoticeButtonsProps {
  isSending: boolean;
  onAccept: () => void;
  onManage: () => void;
}

export function NoticeButtons({ isSending, onAccept, onManage }: NoticeButtonsProps) {
  const isWide = useIsWide();
  const style = isWide && styles.half;
  return (
    <View style={[styles.buttons, isWide && styles.row]}>
      <TRButton text={t('accept')} isLoading={isSending} onPress={onAccept} style={style} />
      <TRButton type="wire" text={t('manage_cookies')} onPress={onManage} style={style} />
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: Spacing.NORMAL_PADDING },
  buttons: { gap: Metrics.GRIDx2 },
  row: { flexDirection: 'row-reverse' },
  half: { flex: 1 },
});
