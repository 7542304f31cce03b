import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import type { TextStyleName } from '@/theme/textStyles';

interface TRHeaderProps {
  headerLeft?: ReactNode;
  headerRight?: ReactNode;
  /** Stands between title and right slot. */
  component?: ReactNode;
  title?: string;
  titleType?: TextStyleName;
  titleColor?: string;
  /** Whether the browser's window takes the title. */
  namesWindow?: boolean;
  withStatusBarSpace?: boolean;
  /** Marks the person whose name the title is. */
  isOnline?: boolean;
  backgroundColor?: string;
}

const isTablet = device.isTablet();
const SPACE_BELOW = isTablet ? Spacing.BIGGER_PADDING : Spacing.PADDING / 2;
const MARK_SIZE = Metrics.GRIDx2 + 2;

/** The top of a screen. */
export function TRHeader({
  headerLeft,
  headerRight,
  component,
  title = '',
  titleType = 'headerTitle',
  titleColor,
  namesWindow = true,
  withStatusBarSpace = true,
  isOnline = false,
  backgroundColor = defaultColors.foundations.white,
}: TRHeaderProps) {
  usePageTitle(namesWindow ? title : '');
  const orientation = useScreenOrientation();
  const statusBarHeight = useStatusBarHeight();

  const paddingTop = withStatusBarSpace ? statusBarHeight : 0;
  const height = Metrics.getNavBarHeight(orientation) + paddingTop + SPACE_BELOW;
  const paddingHorizontal = Metrics.isLandscape(orientation) ? DeviceInsets.getHorizontalSpace() : 0;

  return (
    <View style={[styles.header, { height, paddingTop, paddingHorizontal, backgroundColor }]}>
      <View style={styles.slot}>{headerLeft}</View>
      <View style={styles.titleArea}>
        {title !== '' && (
          <>
            <TRStyledText
              type={titleType}
              color={titleColor}
              align="center"
              numberOfLines={2}
              role="heading"
              aria-label={`${t('accessibility.general.title')} ${title}`}
              style={styles.title}
            >
              {toCapitals(title)}
            </TRStyledText>
            {isOnline && <View style={styles.onlineMark} />}
          </>
        )}
      </View>
      {component}
      <View style={[styles.slot, styles.endSlot]}>{headerRight}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: defaultColors.foundations.outlineCards,
  },
  // Of one width, so that the title stands in the middle.
  slot: { width: isTablet ? 90 : 70, alignItems: 'flex-start' },
  endSlot: { alignItems: 'flex-end' },
  titleArea: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginStart: Metrics.GRIDx1,
  },
  title: { flexShrink: 1 },
  onlineMark: {
    width: MARK_SIZE,
    height: MARK_SIZE,
    marginStart: Metrics.GRIDx1,
    borderRadius: MARK_SIZE / 2,
    backgroundColor: defaultColors.contextual.toastSuccess,
  },
});
