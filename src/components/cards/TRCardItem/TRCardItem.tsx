import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

interface CardRow {
  iconName: IconName;
  text: ReactNode;
}

interface TRCardItemProps {
  title: string;
  subtitle: string;
  data?: CardRow[];
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const isTablet = device.isTablet();
const ICON_SIZE = isTablet ? 26 : 16;
/** This one fills its square. */
const CALENDAR_SIZE = isTablet ? 20 : 14;

/** An entry of a list, with what there is to know before it is opened. */
export const TRCardItem = ({
  title,
  subtitle,
  data = [],
  onPress = doNothing,
  containerStyle,
  testID = 'CardItem',
}: TRCardItemProps) => (
  <TRTouchableOpacity
    role="button"
    onPress={onPress}
    style={[cardButtonStyles.card, styles.card, containerStyle]}
    testID={testID}
  >
    <TRStyledText type="title3" numberOfLines={2}>
      {title}
    </TRStyledText>
    <TRStyledText type="subtitle" numberOfLines={2} style={styles.subtitle}>
      {subtitle}
    </TRStyledText>
    {data.length > 0 && (
      <View style={styles.rows}>
        {data.map(({ iconName, text }) => (
          <View key={iconName} style={styles.row}>
            <TRIcon
              name={iconName}
              size={iconName === 'calendar' ? CALENDAR_SIZE : ICON_SIZE}
              color={defaultColors.default.blue.secondary900}
            />
            {typeof text === 'string' ? (
              <TRStyledText useDefaultLineHeight style={styles.text}>
                {text}
              </TRStyledText>
            ) : (
              text
            )}
          </View>
        ))}
      </View>
    )}
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({
  card: {
    marginBottom: Spacing.NORMAL_PADDING,
    marginHorizontal: isTablet ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING,
    padding: Spacing.PADDING,
    paddingVertical: Spacing.NORMAL_PADDING,
  },
  subtitle: { marginTop: 4 },
  rows: isTablet
    ? { flexDirection: 'row', gap: Spacing.NORMAL_PADDING, marginTop: Spacing.NORMAL_PADDING }
    : { gap: Metrics.GRIDx2, marginTop: Spacing.SMALLER_PADDING },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
  text: { flexShrink: 1 },
});
