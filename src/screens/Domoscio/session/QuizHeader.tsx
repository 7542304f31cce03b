import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface QuizHeaderProps {
  /** The question's place, from 1. Without it there is no progress. */
  step?: number;
  length?: number;
  onClose: () => void;
  /** The skill that the question is about. */
  conceptName?: string;
  /** "ls" for the session, "tsr" for the review of its answers. */
  screen?: 'ls' | 'tsr';
  isLoading?: boolean;
}

const { domoscio } = defaultColors;

export function QuizHeader({
  step = 0,
  length = 0,
  onClose,
  conceptName,
  screen = 'ls',
  isLoading = false,
}: QuizHeaderProps) {
  const { primary } = useCustomizationColors();
  const isSession = screen === 'ls';
  const isBusy = isSession && isLoading;
  return (
    <View style={styles.bar}>
      <View style={styles.line}>
        <TRTouchableOpacity
          role="button"
          aria-label={t(isSession ? 'domoscio.base.pause' : 'close')}
          aria-busy={isBusy}
          disabled={isBusy}
          onPress={onClose}
          style={styles.control}
          testID="domoscio-quiz-close"
        >
          {isBusy && <TRLoader />}
          {!isBusy && (
            <TRIcon
              name={isSession ? 'fa-solid fa-pause' : 'fa-solid fa-xmark-large'}
              size={isSession ? 14 : 16}
              color={domoscio.text.darkBlue}
            />
          )}
          {!isBusy && isSession && (
            <TRStyledText isDomoscio type="sSemiBold">
              {t('domoscio.base.pause')}
            </TRStyledText>
          )}
        </TRTouchableOpacity>
        <TRStyledText isDomoscio type="sSemiBold" numberOfLines={1} style={styles.concept}>
          {conceptName}
        </TRStyledText>
      </View>
      {step > 0 && (
        <View style={styles.line}>
          <View style={styles.progress}>
            <TRProgressBar
              progress={length > 0 ? (step / length) * 100 : 0}
              height={8}
              rounded
              customBarColor={primary}
              backgroundColor={domoscio.borders.subtleGrey}
            />
          </View>
          <TRStyledText isDomoscio type="s">
            <TRStyledText isDomoscio type="sBold" color={primary}>
              {step}
            </TRStyledText>
            {`/${length}`}
          </TRStyledText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: Spacing.SMALLER_PADDING,
    paddingVertical: Spacing.SMALLER_PADDING,
    paddingHorizontal: Spacing.NORMAL_PADDING,
    borderBottomWidth: 1,
    borderColor: domoscio.borders.subtleGrey,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Spacing.SMALLER_PADDING },
  control: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING, minWidth: 24, minHeight: 24 },
  concept: { maxWidth: '70%' },
  progress: { flexShrink: 1, width: '89%' },
});
