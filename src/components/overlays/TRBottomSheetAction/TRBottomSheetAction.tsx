import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';

interface TRBottomSheetActionProps {
  title?: ReactNode;
  /** Makes the row pressable. */
  onPress?: () => void;
  iconName?: IconName;
  /** Stands before icon and title. */
  content?: ReactNode;
  /** Counts twice in landscape. */
  paddingHorizontal?: number;
  /** Of a title that is a text. */
  numberOfLines?: number;
  showArrow?: boolean;
  isLastItem?: boolean;
  testID?: string;
}

const { SMALLER_PADDING, VERTICAL_PADDING, PADDING } = Spacing;

/** The height of a row that holds something else than an action. */
export const MENU_ITEM_HEIGHT = device.isTablet() ? 55 + SMALLER_PADDING : 55;

/** One row of a list in a sheet. */
export function TRBottomSheetAction({
  title = '',
  onPress,
  iconName,
  content,
  paddingHorizontal = 0,
  numberOfLines = 1,
  showArrow = false,
  isLastItem = false,
  testID,
}: TRBottomSheetActionProps) {
  const isLandscape = useIsLandscape();
  const padding = {
    paddingHorizontal: isLandscape ? 2 * paddingHorizontal : paddingHorizontal,
    paddingBottom: isLastItem ? PADDING : VERTICAL_PADDING + SMALLER_PADDING,
  };
  const row = (
    <>
      {content}
      {iconName && <TRIcon name={iconName} size={18} style={styles.icon} />}
      {typeof title === 'string' ? (
        title !== '' && (
          <TRStyledText numberOfLines={numberOfLines} style={styles.title} useDefaultLineHeight>
            {title}
          </TRStyledText>
        )
      ) : (
        <View style={styles.title}>{title}</View>
      )}
      {showArrow && <Chevron size={16} />}
    </>
  );

  if (!onPress) {
    return (
      <View style={[styles.row, padding]} testID={testID}>
        {row}
      </View>
    );
  }
  // One without a title only lies around what its content offers to press.
  const isControl = title !== '';
  return (
    <TRTouchableOpacity
      hasNeighbours
      accessible={isControl}
      focusable={isControl}
      role={isControl ? 'button' : undefined}
      onPress={onPress}
      style={[styles.row, padding]}
      testID={testID}
    >
      {row}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SPACING_TEXT_ICON },
  icon: { width: 18, alignItems: 'center' },
  title: { flex: 1 },
});
