import { type StyleProp, StyleSheet, type TextStyle, View, type ViewProps, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { isEndToEndTest } from '@/config/launchArguments';
import { t } from '@/i18n/i18n';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { TOAST_DURATION } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { ShrinkingBar } from './ShrinkingBar';

export interface BaseToastProps {
  message?: string;
  isVisible: boolean;
  /** Milliseconds until the bar has gone. */
  duration?: number;
  icon: IconName;
  mainColor: string;
  textColor: string;
  loadingColor: string;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  activeOpacity?: number;
  hide: () => void;
  messageStyle?: StyleProp<TextStyle>;
  touchableContainerProps?: ViewProps;
  contentContainerStyle?: StyleProp<ViewStyle>;
  contentContainerProps?: ViewProps;
  messageProps?: Partial<TRStyledTextProps>;
}

const { contextual } = defaultColors;

/** For tests: every part of a toast by its name. */
export const getTestId = (name: string): string => `${name}-toast`;

function useMargin(): number {
  const isLandscape = useIsLandscape();
  return isLandscape ? Metrics.PAGE_PADDING + Spacing.VERTICAL_PADDING : Metrics.PAGE_PADDING;
}

/** The card. Whoever draws one gives the colours of its kind. */
export function BaseToast({
  message,
  isVisible,
  duration = TOAST_DURATION,
  icon,
  mainColor,
  textColor,
  loadingColor,
  style,
  onPress,
  activeOpacity = Metrics.ACTIVE_OPACITY,
  hide,
  messageStyle,
  touchableContainerProps,
  contentContainerStyle,
  contentContainerProps,
  messageProps,
}: BaseToastProps) {
  const marginHorizontal = useMargin();
  if (!message) return null;

  const body = (
    <>
      <View testID={getTestId('status')}>
        <TRIcon name={icon} size={20} color={mainColor} />
      </View>
      <View
        testID={getTestId('content-container')}
        {...contentContainerProps}
        style={[styles.content, contentContainerStyle]}
      >
        <TRStyledText testID={getTestId('text')} color={textColor} {...messageProps} style={messageStyle}>
          {message}
        </TRStyledText>
      </View>
    </>
  );

  return (
    <View
      testID={getTestId('touchable-container')}
      {...touchableContainerProps}
      style={[styles.card, { marginHorizontal }, style]}
    >
      {onPress ? (
        <TRTouchableOpacity
          role="button"
          aria-label={message}
          activeOpacity={activeOpacity}
          onPress={onPress}
          style={styles.body}
          testID={getTestId('body')}
        >
          {body}
        </TRTouchableOpacity>
      ) : (
        <View style={styles.body}>{body}</View>
      )}
      <TRTouchableOpacity
        role="button"
        aria-label={t('close')}
        onPress={hide}
        style={styles.close}
        testID={getTestId('close')}
      >
        <TRIcon name="fa-solid fa-xmark-large" size={14} color={textColor} />
      </TRTouchableOpacity>
      {isVisible && !isEndToEndTest() && <ShrinkingBar duration={duration} color={loadingColor} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: Spacing.BORDER_RADIUS,
    borderColor: contextual.toastBlue,
    backgroundColor: contextual.toastLightBlue,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.15)',
  },
  body: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingStart: 16, paddingVertical: 16 },
  content: { flex: 1 },
  close: { justifyContent: 'center', paddingHorizontal: 16 },
});
