/*
 * Draws a card that behaves as a radio button, with an optional icon and an optional number of
 * minutes. It keeps no state: the caller says through isActive which card is chosen, and a press
 * only hands the card's value back. Colours, label and styles are derived from the props at each
 * render.
 */
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';

/**
 * Value is inferred from the value prop, so onPress receives the same type that went in, such as
 * number for the times.
 */
interface TRButtonConfigurationProps<Value extends number | string> {
  icon?: IconName;
  title: string;
  value: Value;
  /**
   * The caller must change this after onPress, as the card does not mark itself.
   */
  isActive?: boolean;
  /** Called with the value. */
  onPress: (value: Value) => void;
  /** Tells the value as minutes. */
  showTime?: boolean;
  /**
   * Stops presses and dims icon and title to 0.4. The time text lies outside the dimmed part.
   */
  disabled?: boolean;
  testID?: string;
}

const isTablet = device.isTablet();
const { foundations, grey, default: shades } = defaultColors;
const { secondary900 } = shades.blue;

/**
 * The squirrel gets 5 less than this: 39 on a tablet and 27 otherwise.
 */
const ICON_SIZE = isTablet ? 44 : 32;

/** This icon is drawn larger than the others. */
const SQUIRREL: IconName = 'fa-solid fa-squirrel';

/** One of several answers to a question, on a card of its own. */
export function TRButtonConfiguration<Value extends number | string>({
  icon,
  title,
  value,
  isActive = false,
  onPress,
  showTime = false,
  disabled = false,
  testID,
}: TRButtonConfigurationProps<Value>) {
  const color = isActive ? foundations.white : secondary900;
  // A value of 10 goes into the translation as "≈ 10". Without showTime this is '', which
  // filter(Boolean) drops from the label, so no comma trails the title, and the text in the corner
  // is not drawn.
  const time = showTime ? t('time.n_min', { minutes: `≈ ${value}` }) : '';
  return (
    <TRTouchableOpacity
      role="radio"
      aria-checked={isActive}
      aria-label={[title, time].filter(Boolean).join(', ')}
      disabled={disabled}
      onPress={() => onPress(value)}
      style={[cardButtonStyles.card, styles.card, disabled && styles.disabled, isActive && styles.active]}
      testID={testID}
    >
      <View style={[styles.content, disabled && styles.dimmed]}>
        {icon && <TRIcon name={icon} size={icon === SQUIRREL ? ICON_SIZE - 5 : ICON_SIZE} color={color} />}
        <TRStyledText type="bold" align="center" color={color} forceColor numberOfLines={2}>
          {title}
        </TRStyledText>
      </View>
      {time !== '' && (
        <TRStyledText type="s" color={isActive ? foundations.white : grey.medium} numberOfLines={1} style={styles.time}>
          {time}
        </TRStyledText>
      )}
    </TRTouchableOpacity>
  );
}

/**
 * The time is positioned absolutely, so it takes no room and the title stays centred with or
 * without it. In the card's style list active follows disabled, so its background wins if both
 * apply.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    minHeight: isTablet ? 128 : 100,
    padding: Spacing.NORMAL_PADDING,
  },
  disabled: { backgroundColor: foundations.background },
  active: { backgroundColor: secondary900 },
  content: { alignItems: 'center', gap: isTablet ? 16 : 8 },
  dimmed: { opacity: 0.4 },
  time: { position: 'absolute', top: Spacing.PADDING, end: Spacing.PADDING },
});
