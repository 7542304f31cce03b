import { memo, type ReactNode, useState } from 'react';
import { LayoutAnimation, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { isRTLMode } from '@/i18n/direction';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

export interface TRCollapsibleItemProps {
  heading: ReactNode;
  /**
   * For a heading that is a control of its own. Only the chevron beside it folds the content then, and has this name
   * for screen readers.
   */
  toggleLabel?: string;
  /** Beside that chevron, and pressed with it. */
  toggleContent?: ReactNode;
  /** Both stand before the heading, which takes no more room than it needs. */
  isToggleFirst?: boolean;
  /** Drawn only while it is unfolded. */
  children?: ReactNode;
  /** Folds the content, at first and whenever it changes. In between the user decides. */
  collapsible?: boolean;
  /** Hears whether the content is folded now. */
  onToggle?: (isCollapsed: boolean) => void;
  /** Shown while the content is unfolded. */
  collapsedIcon?: IconName;
  /** By default the chevron shows only with `collapsible`. */
  alwaysShowCollapsedIcon?: boolean;
  forceHideCollapseIcon?: boolean;
  iconColor?: string;
  collapseIconStyle?: StyleProp<ViewStyle>;
  activeOpacity?: number;
  disabled?: boolean;
  animateOnToggle?: boolean;
  increaseMarginBottomOnCollapsed?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const logToggle = (isCollapsed: boolean) => console.log('[CollapsibleItem] onToggle', isCollapsed);

/** A heading that folds and unfolds what stands below it. */
export const TRCollapsibleItem = memo(function TRCollapsibleItem({
  heading,
  toggleLabel,
  toggleContent,
  isToggleFirst = false,
  children,
  collapsible = true,
  onToggle = logToggle,
  collapsedIcon = 'fa-solid fa-chevron-left',
  alwaysShowCollapsedIcon = false,
  forceHideCollapseIcon = false,
  iconColor = defaultColors.grey.medium,
  collapseIconStyle,
  activeOpacity = 1,
  disabled = false,
  animateOnToggle = false,
  increaseMarginBottomOnCollapsed = false,
  containerStyle,
  titleContainerStyle,
  testID,
}: TRCollapsibleItemProps) {
  const [isCollapsed, setCollapsed] = useState(collapsible);
  const [followed, setFollowed] = useState(collapsible);
  if (collapsible !== followed) {
    setFollowed(collapsible);
    setCollapsed(collapsible);
  }

  const toggle = () => {
    if (animateOnToggle) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    onToggle(!isCollapsed);
    setCollapsed(!isCollapsed);
  };

  const control = {
    activeOpacity,
    'aria-expanded': !isCollapsed,
    'aria-label': toggleLabel,
    disabled,
    onPress: toggle,
    role: 'button',
    testID: `${testID ?? 'collapsible'}_toggle`,
  } as const;
  const hasChevron = (collapsible || alwaysShowCollapsedIcon) && !forceHideCollapseIcon;
  const chevron = hasChevron && (
    <TRIcon
      name={isCollapsed ? 'fa-solid fa-chevron-down' : collapsedIcon}
      size={CHEVRON_SIZE}
      color={iconColor}
      style={[styles.chevron, collapseIconStyle]}
    />
  );

  return (
    <View style={[isCollapsed && increaseMarginBottomOnCollapsed && styles.collapsed, containerStyle]} testID={testID}>
      {toggleLabel === undefined ? (
        <TRTouchableOpacity {...control} style={[styles.row, titleContainerStyle]}>
          <View style={styles.heading}>{heading}</View>
          {chevron}
        </TRTouchableOpacity>
      ) : (
        <View style={[styles.row, titleContainerStyle]}>
          {!isToggleFirst && <View style={styles.heading}>{heading}</View>}
          {chevron && (
            <TRTouchableOpacity {...control} style={[styles.toggle, isToggleFirst && styles.heading]}>
              {toggleContent}
              {chevron}
            </TRTouchableOpacity>
          )}
          {isToggleFirst && heading}
        </View>
      )}
      {!isCollapsed && children}
    </View>
  );
});

const CHEVRON_SIZE = 1.1 * Metrics.GRIDx3;

const styles = StyleSheet.create({
  collapsed: { marginBottom: Spacing.VERTICAL_PADDING / 1.5 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  heading: { flex: 1 },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  chevron: { transform: [{ scaleX: isRTLMode() ? -1 : 1 }] },
});
