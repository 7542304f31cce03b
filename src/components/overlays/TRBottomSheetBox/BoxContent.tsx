import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { MENU_ITEM_HEIGHT, TRBottomSheetAction } from '@/components/overlays/TRBottomSheetAction/TRBottomSheetAction';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { useRowPadding } from './paddings';
import type { BoxContentProps, SheetAction } from './types';

const { medium, semiTransparentLight } = defaultColors.grey;

interface PressableContentProps extends BoxContentProps {
  onPress: (action: SheetAction) => void;
}

export function BoxContent({ title, titleCustomProps, panelContentStyle, ...body }: PressableContentProps) {
  const paddingHorizontal = useRowPadding();
  return (
    <>
      {title && (
        <>
          <View style={[styles.title, { paddingHorizontal }, panelContentStyle]}>
            <TRStyledText type="sBold" color={medium} {...titleCustomProps}>
              {toCapitals(title)}
            </TRStyledText>
          </View>
          <View style={styles.separator} />
        </>
      )}
      <BoxBody {...body} />
    </>
  );
}

function BoxBody({
  actions = [],
  isLoading = false,
  renderCustomContent,
  numberOfLines,
  onPress,
}: Omit<PressableContentProps, 'title'>) {
  const boxPadding = useRowPadding();

  if (isLoading) {
    return (
      <View style={styles.row}>
        <TRLoader />
      </View>
    );
  }
  if (renderCustomContent) return renderCustomContent();
  if (actions.length === 0) {
    return (
      <View style={styles.row}>
        <TRStyledText color={medium} useDefaultLineHeight>
          {t('no_action')}
        </TRStyledText>
      </View>
    );
  }
  return actions.map((action, index) => {
    const { title, iconName, showArrow, content, paddingHorizontal = boxPadding } = action;
    return (
      // Actions have no names of their own, and stay in their places.
      // biome-ignore lint/suspicious/noArrayIndexKey: see above
      <View key={index} style={{ paddingHorizontal }}>
        <TRBottomSheetAction
          {...{ title, iconName, showArrow, content, numberOfLines }}
          isLastItem={index === actions.length - 1}
          onPress={() => onPress(action)}
          testID={`sheet-action-${index}`}
        />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  title: { paddingBottom: Spacing.NORMAL_PADDING },
  separator: { height: 0.5, marginBottom: Spacing.VERTICAL_PADDING, backgroundColor: semiTransparentLight },
  row: { height: MENU_ITEM_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
