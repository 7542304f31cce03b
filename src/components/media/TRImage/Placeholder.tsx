import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import type { PictureViewProps } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';

export interface PlaceholderProps {
  /** Shown in place of a picture that has no address. */
  placeholderIconName?: IconName;
  /** By default half of the picture's width. */
  placeholderIconSize?: number;
  placeholderBackgroundColor?: string;
}

interface Props {
  picture: Pick<PictureViewProps, 'aria-label' | 'testID'>;
  box: ViewStyle;
  /** Goes over the box. */
  style: StyleProp<ViewStyle>;
  iconName: IconName;
  iconSize?: number;
  children?: ReactNode;
}

/** Stands where the picture would. */
export function Placeholder({ picture, box, style, iconName, iconSize, children }: Props) {
  const { 'aria-label': label, testID } = picture;
  const size = iconSize ?? (typeof box.width === 'number' ? box.width / 2 : undefined);
  return (
    <View
      style={[styles.centred, box, style]}
      testID={testID}
      {...(label && !children && { role: 'img', 'aria-label': label })}
    >
      <TRIcon name={iconName} size={size} color={defaultColors.foundations.white} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
