import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { hideBoardSystemMessage } from '@/modules/community/actions';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const { toastBlue, toastLightBlue } = defaultColors.contextual;

/** What the app itself says in a talk. Once closed, it is gone from all of them. */
export function SystemMessage({ text }: { text: string }) {
  const dispatch = useDispatch();
  return (
    <View style={styles.box} testID="community-system-message">
      <View style={styles.text}>{TextFormatter.formatBoldText(text, toastBlue, { useDefaultLineHeight: true })}</View>
      <TRTouchableOpacity
        role="button"
        aria-label={t('close')}
        onPress={() => dispatch(hideBoardSystemMessage())}
        style={styles.close}
        testID="community-system-message-close"
      >
        <TRIcon name="fa-solid fa-xmark-large" size={12.5} color={defaultColors.toast.info} />
      </TRTouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: Metrics.GRIDx2,
    padding: Metrics.GRIDx3,
    borderWidth: 1,
    borderColor: toastBlue,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: toastLightBlue,
  },
  text: { flex: 1 },
  close: { paddingTop: 5 },
});
