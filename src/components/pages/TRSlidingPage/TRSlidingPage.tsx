import { type ComponentType, memo, useMemo, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRSlidingDot } from '@/components/pages/TRSlidingDot/TRSlidingDot';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { FittedPicture } from '@/components/status/TRErrorContent/FittedPicture';
import { type TranslationKey, t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { PictureProps } from '@/illustrations/Picture';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { usePager } from './usePager';
import { withoutExclamation } from './withoutExclamation';

export interface SlidingPage {
  key: string | number;
  Image: ComponentType<PictureProps>;
  title: TranslationKey;
  description: TranslationKey;
  testID?: string;
}

interface TRSlidingPageProps {
  data: readonly SlidingPage[];
  onFinish?: () => void;
  /** The end is being saved. */
  isLoading?: boolean;
}

const isTablet = device.isTablet();

/** Below the status bar. */
const SKIP_TOP = isTablet ? 2 * Spacing.VERTICAL_PADDING : Spacing.VERTICAL_PADDING;

/** Between the dots and the texts below them. */
const DOTS_DISTANCE = Spacing.VERTICAL_PADDING + 12;

const getPictureSize = (windowWidth: number) => {
  if (isTablet) return { width: 480, height: 420 };
  const width = windowWidth - 2 * (Metrics.GRIDx4 + 1.5);
  return { width, height: width - 48 };
};

/** Introduces a feature on a few pages that are swiped. */
export const TRSlidingPage = memo(function TRSlidingPage({ data, onFinish, isLoading = false }: TRSlidingPageProps) {
  const { primary } = useCustomizationColors();
  const { width } = useWindowDimensions();
  const statusBarHeight = useStatusBarHeight();
  const { page, pageWidth, position, goTo, pagerProps } = usePager();
  const [textTop, setTextTop] = useState(0);
  const scrollX = useMemo(() => Animated.multiply(position, width), [position, width]);
  const isLast = page >= data.length - 1;

  return (
    <View style={styles.screen}>
      {!isLast && !isLoading && (
        <View style={[styles.skip, { top: statusBarHeight + SKIP_TOP }]} testID="sliding_page_button_skip">
          <TRTouchableOpacity role="button" onPress={onFinish}>
            <TRStyledText type={isTablet ? 'bold' : 'sBold'} color={primary}>
              {toCapitals(t('skip'))}
            </TRStyledText>
          </TRTouchableOpacity>
        </View>
      )}
      <TRScrollView {...pagerProps} style={styles.pager}>
        {data.map(({ key, Image, title, description, testID }) => (
          <View key={`page_${key}`} style={[styles.page, { width: pageWidth }]} testID={testID}>
            <View style={styles.picture} onLayout={({ nativeEvent }) => setTextTop(nativeEvent.layout.height)}>
              <FittedPicture Image={Image} {...getPictureSize(width)} />
            </View>
            <View style={styles.texts}>
              <TRStyledText type="lBold" align="center" useDefaultLineHeight>
                {t(title)}
              </TRStyledText>
              <TRStyledText align="center">{t(description)}</TRStyledText>
            </View>
            <View style={styles.rest} />
          </View>
        ))}
      </TRScrollView>
      <TRSlidingDot data={data} scrollX={scrollX} containerStyle={{ top: textTop - DOTS_DISTANCE }} />
      <TRSeparator />
      <View style={styles.bar}>
        {isLast ? (
          <TRButton
            text={withoutExclamation(t('lets_go'))}
            iconName="fa-solid fa-bolt"
            color={primary}
            isLoading={isLoading}
            onPress={onFinish}
            testID="sliding_page_button_done"
          />
        ) : (
          <TRButton
            text={t('next')}
            color={primary}
            isLoading={isLoading}
            onPress={() => goTo(page + 1)}
            testID="sliding_page_button_next"
          />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: defaultColors.foundations.white },
  skip: { position: 'absolute', end: Metrics.GRIDx4, zIndex: 1 },
  pager: { flex: 1 },
  // A browser's scroll wraps each page, and only the wrapping is as high as the pager by itself.
  page: { flexGrow: 1, flexShrink: 1 },
  // As high as all that stands above the texts, so that its layout tells where they begin.
  picture: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingTop: Spacing.PADDING,
    paddingBottom: isTablet ? 80 : 72,
  },
  texts: { gap: Spacing.SMALLER_PADDING, paddingHorizontal: Metrics.GRIDx4 },
  rest: { flexGrow: 1, minHeight: Spacing.SMALLER_PADDING },
  bar: {
    paddingTop: Spacing.NORMAL_PADDING,
    paddingBottom: DeviceInsets.getBottomSpace(Spacing.NORMAL_PADDING),
    paddingHorizontal: Metrics.GRIDx4,
  },
});
