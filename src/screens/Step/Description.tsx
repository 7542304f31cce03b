import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TextFormatter } from '@/utils/TextFormatter';

/** What stands beside the text. */
const SIDES = device.isTablet() ? 96 : 64;
const CHARACTERS_PER_POINT = 45 / 347;

/** The beginning of a step's description. A press shows all of it. */
export function Description({ content }: { content: string }) {
  const { width } = useWindowDimensions();
  const beginning = TextFormatter.truncateContent(content, (width - SIDES) * CHARACTERS_PER_POINT);
  return (
    <TRTouchableOpacity
      role="button"
      onPress={() => NavigationService.navigate('StepDescription', { description: content })}
      style={styles.box}
      testID="step-description"
    >
      <View style={styles.title}>
        <TRStyledText type="sBold" color={defaultColors.grey.medium}>
          {toCapitals(t('description'))}
        </TRStyledText>
        <Chevron size={14} />
      </View>
      {beginning !== '' && <TRStyledText numberOfLines={1}>{TextFormatter.decodeHtmlEntities(beginning)}</TRStyledText>}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  box: {
    margin: Spacing.NORMAL_PADDING,
    padding: Spacing.NORMAL_PADDING,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Spacing.BORDER_COLOR,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
