import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { type TranslationKey, t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

export interface ListItem {
  value: string;
  translationKey: TranslationKey;
}

interface TRListItemProps extends ListItem {
  isSelected: boolean;
  onValueChange: (value: string) => void;
  showAsRadioButtons?: boolean;
}

const { default: accents, grey } = defaultColors;

export const TRListItem = memo(function TRListItem({
  value,
  translationKey,
  isSelected,
  onValueChange,
  showAsRadioButtons = false,
}: TRListItemProps) {
  const { primary } = useCustomizationColors();
  return (
    <MarkedRow
      disabled={isSelected}
      isSelected={isSelected}
      label={t(translationKey)}
      mark={
        showAsRadioButtons && (
          <View style={[styles.circle, { borderColor: isSelected ? primary : grey.medium }]}>
            {isSelected && <View style={[styles.dot, { backgroundColor: primary }]} />}
          </View>
        )
      }
      onPress={() => onValueChange(value)}
      role="radio"
      testID={`resource_${value}_filter_option`}
    >
      <TRStyledText
        type={isSelected ? 'bold' : 'regular'}
        color={isSelected ? primary : accents.blue.secondary900}
        style={styles.text}
      >
        {t(translationKey)}
      </TRStyledText>
    </MarkedRow>
  );
});

const CIRCLE_SIZE = Metrics.GRIDx3 + 1;
const DOT_SIZE = Metrics.GRIDx3 - 3;

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: CIRCLE_SIZE,
    height: CIRCLE_SIZE,
    borderWidth: 1,
    borderRadius: CIRCLE_SIZE / 2,
  },
  dot: { width: DOT_SIZE, height: DOT_SIZE, borderRadius: DOT_SIZE / 2 },
  text: { flexShrink: 1 },
});
