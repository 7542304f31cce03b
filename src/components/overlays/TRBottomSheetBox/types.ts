import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import type { IconName } from '@/theme/icons/names';

export interface SheetAction {
  /** Called a moment after the press, when the box has begun to close. */
  onPress?: () => void;
  title?: ReactNode;
  iconName?: IconName;
  showArrow?: boolean;
  /** Stands before icon and title. */
  content?: ReactNode;
  /** In place of the box's own. */
  paddingHorizontal?: number;
  keepVisibleByPressing?: boolean;
}

export interface BoxContentProps {
  actions?: readonly SheetAction[];
  /** A loader stands in place of everything but the title. */
  isLoading?: boolean;
  /** In place of the actions. */
  renderCustomContent?: () => ReactNode;
  /** Of each action's title. */
  numberOfLines?: number;
  /** Shown in capitals. */
  title?: string;
  titleCustomProps?: Partial<TRStyledTextProps>;
  /** Of the block that holds the title. */
  panelContentStyle?: StyleProp<ViewStyle>;
}
