import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRBottomSheet } from '@/components/TRBottomSheet/TRBottomSheet';
import type { SheetHandle } from '@/components/TRBottomSheetContainer/types';
import { TRIcon } from '@/components/TRIcon/TRIcon';
import { TRStyledText } from '@/components/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

interface BottomSheetOptionsProps {
  bottomSheetRef: Ref<Pick<SheetHandle, 'show'>>;
  title: string;
  trainingId: number;
}

/** Milliseconds in which the sheet goes before its screen does. */
const CLOSING_TIME = 100;
/** Opens the course on its steps. */
const ON_STEPS = { trainingProgress: 1 };

/** What else can be done with a step. */
export function BottomSheetOptions({ bottomSheetRef, title, trainingId }: BottomSheetOptionsProps) {
  const sheet = useRef<SheetHandle>(null);
  useImperativeHandle(bottomSheetRef, () => ({ show: () => sheet.current?.show() }), []);

  const openTraining = () => {
    sheet.current?.hide();
    setTimeout(() => NavigationService.popTo('Training', { trainingId, ...ON_STEPS }), CLOSING_TIME);
  };
  return (
    <TRBottomSheet ref={sheet} inFront>
      <View style={styles.title}>
        <TRStyledText type="sBold" role="heading">
          {toCapitals(title)}
        </TRStyledText>
      </View>
      <TRTouchableOpacity
        role="button"
        aria-label={t('accessibility.training.see_training_details')}
        onPress={openTraining}
        style={styles.row}
        testID="step-options-training"
      >
        <View style={styles.icon}>
          <TRIcon name="fa-solid fa-book" size={21} color={defaultColors.default.blue.secondary900} />
        </View>
        <TRStyledText numberOfLines={1}>{t('see_training_details')}</TRStyledText>
      </TRTouchableOpacity>
    </TRBottomSheet>
  );
}

const styles = StyleSheet.create({
  title: {
    padding: Spacing.PADDING,
    borderBottomWidth: 0.5,
    borderBottomColor: defaultColors.grey.semiTransparentLight,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SPACING_TEXT_ICON, padding: Spacing.PADDING },
  icon: { width: Spacing.ICON_DEFAULT_WIDTH, alignItems: 'center' },
});
