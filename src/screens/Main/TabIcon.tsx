import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { userSelector } from '@/modules/profile/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { NAVBAR_TOUR } from './constants';
import type { TabLook } from './tabs';

interface TabIconProps {
  look: TabLook;
  /** Whether it is the one that shows while the tab is chosen: the bar draws two, one above the other. */
  isForChosen: boolean;
  size: number;
  color: string;
  /** Of the dot. */
  newsColor: string;
  /** In the tour. Absent for a tab that takes no part in it. */
  step?: number;
  numberOfSteps?: number;
}

const isTablet = device.isTablet();

const hasNoNews = () => false;

export function TabIcon({ look, isForChosen, size, color, newsColor, step, numberOfSteps }: TabIconProps) {
  const isShown = useIsFocused() === isForChosen;
  const hasNews = useSelector(look.hasNews ?? hasNoNews);
  const { img, firstname, lastname } = useSelector(userSelector);
  if (!isShown) return null;

  return (
    <TRTourGuideZone
      // A zone keeps what it was made with.
      key={`${step}/${numberOfSteps}`}
      useTourGuide={step !== undefined}
      tourKey={NAVBAR_TOUR}
      zone={step ?? 0}
      currentStepNumber={step}
      numberOfSteps={numberOfSteps}
      shape={isTablet ? 'rectangle' : 'circle'}
      maskOffset={look.maskOffset}
      maskWidthOffset={isTablet ? look.maskWidthOffset : 0}
      maskMarginTop={10}
      tooltipBottomOffset={look.tooltipBottomOffset}
      title={t(look.label)}
      description={t(look.description)}
    >
      <View style={styles.icon}>
        {look.icon ? (
          <TRIcon name={look.icon} size={look.iconSize} color={color} />
        ) : (
          <TRAvatar width={size} imageUrl={img ?? undefined} firstName={firstname} lastName={lastname} />
        )}
        {hasNews && <View style={[styles.dot, { backgroundColor: newsColor }]} testID="tab-dot" />}
      </View>
    </TRTourGuideZone>
  );
}

const DOT_SIZE = 12;

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: -2,
    end: -2,
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderWidth: 1,
    borderRadius: DOT_SIZE / 2,
    borderColor: defaultColors.foundations.white,
  },
});
