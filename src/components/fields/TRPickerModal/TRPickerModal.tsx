import { memo, type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { Layer } from '@/components/overlays/Layers/Layer';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

interface TRPickerModalProps {
  visible: boolean;
  /** The "choose" button was pressed. The owner closes the window, also after this. */
  onValidate: () => void;
  /** The area above the panel was pressed. */
  onDismiss: () => void;
  children: ReactNode;
}

const { foundations, grey, pills } = defaultColors;

export const TRPickerModal = memo(function TRPickerModal({
  visible,
  onValidate,
  onDismiss,
  children,
}: TRPickerModalProps) {
  const { height } = useWindowDimensions();
  const [share] = useState(() => new Animated.Value(0));
  const [isShown, setShown] = useState(visible);
  if (visible && !isShown) setShown(true);

  useEffect(() => {
    const slide = Animated.timing(share, {
      toValue: visible ? 1 : 0,
      duration: Metrics.FADE_ANIMATION_DURATION,
      useNativeDriver: true,
    });
    slide.start(({ finished }) => {
      if (finished) setShown(visible);
    });
    return () => slide.stop();
  }, [visible, share]);

  if (!isShown) return null;
  const translateY = share.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Layer name="dialogs" label={t('choose')} onBack={doNothing}>
      <Animated.View style={[styles.window, { transform: [{ translateY }] }]}>
        <TRTouchableOpacity
          aria-label={t('close')}
          onPress={onDismiss}
          role="button"
          style={styles.above}
          testID="general_picker_dismiss"
        />
        <View style={styles.bar}>
          <TRTouchableOpacity onPress={onValidate} role="button" testID="general_picker_choose_text">
            <TRStyledText type="mBold" color={pills.upcoming} style={styles.choose}>
              {t('choose')}
            </TRStyledText>
          </TRTouchableOpacity>
        </View>
        <View style={styles.wheel}>{children}</View>
      </Animated.View>
    </Layer>
  );
});

const BOTTOM_SPACE = DeviceInsets.getBottomSpace();

const styles = StyleSheet.create({
  window: { flex: 1 },
  above: { flex: 1 },
  bar: {
    height: 44,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingHorizontal: Metrics.GRIDx3,
    borderTopWidth: 0.5,
    borderTopColor: grey.medium,
    backgroundColor: foundations.background,
  },
  choose: { fontSize: 15 },
  wheel: {
    height: 215 + BOTTOM_SPACE,
    justifyContent: 'center',
    paddingBottom: BOTTOM_SPACE,
    backgroundColor: grey.light,
  },
});
