import { StyleSheet, View } from 'react-native';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { ignoreSecondPress, LATE_SECOND_PRESS } from '@/components/overlays/Layers/secondPress';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Metrics } from '@/theme/Metrics';

interface TRShareButtonProps {
  /** Of the board, the talk or the colleague. */
  target: string;
  hasShare: boolean;
  isSharing: boolean;
  /** The share can still be taken back. */
  isPending: boolean;
  onShare: () => void;
  onCancel: () => void;
}

export function TRShareButton({ target, hasShare, isSharing, isPending, onShare, onCancel }: TRShareButtonProps) {
  const isConnected = useIsConnected();
  const { primary } = useCustomizationColors();

  if (hasShare) {
    return (
      <View style={styles.shared}>
        <TRStyledText type="bold" color="primary" aria-label={t('shared')} useDefaultLineHeight>
          {toCapitals(t('shared'))}
        </TRStyledText>
        <TRIcon name="fa-solid fa-check" size={16} color={primary} />
      </View>
    );
  }
  // One button in all states: whoever has pressed it by keyboard can take that back at once.
  const isIdle = !isSharing && !isPending;
  const text = t(isPending ? 'cancel' : 'share');
  const press = () => {
    // Its opposite takes the button's place.
    ignoreSecondPress(LATE_SECOND_PRESS);
    if (isPending) onCancel();
    else onShare();
  };
  return (
    <TRButton
      type={isIdle ? 'full' : 'wire'}
      text={text}
      aria-label={`${text}: ${target}`}
      onPress={press}
      disabled={isIdle && !isConnected}
      isLoading={isSharing}
      iconPosition="right"
    >
      {isPending && !isSharing && <TRActivityIndicator />}
    </TRButton>
  );
}

const styles = StyleSheet.create({ shared: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 } });
