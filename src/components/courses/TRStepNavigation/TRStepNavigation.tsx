import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { QUESTIONS_TOOLTIP_STEP_ORDER, RESULTS_TOUR } from '@/components/courses/TRDataSummary/useResultsTour';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { useTourEvent } from '@/components/overlays/TourGuide/useTourEvent';
import { useTourGuideController } from '@/components/overlays/TourGuide/useTourGuideController';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { MinTimeBanner, type MinTimeBannerProps } from './MinTimeBanner';

const isTablet = device.isTablet();

export const BAR_HEIGHT = isTablet ? 56 : 48;
const BOTTOM_SPACE = DeviceInsets.getBottomSpace(Spacing.NORMAL_PADDING);

interface TRStepNavigationProps extends Partial<MinTimeBannerProps> {
  onPreviousPress?: () => void;
  previousDisabled?: boolean;
  previousLabel?: string;
  onNextPress?: () => void;
  nextDisabled?: boolean;
  nextLabel?: string;
  /** Offline, the notice below the app keeps the lower edge clear. */
  isConnected?: boolean;
  /** Shows the time that the learner still has to spend. */
  showTimer?: boolean;
  handleOnTimeElapsed?: () => void;
  showFullscreen?: boolean;
  showComments?: boolean;
  hasComments?: boolean;
  onPressFullscreen?: () => void;
  onPressComments?: () => void;
  isLoading?: boolean;
}

/** The tour over a quiz's results also points at what lies under the bar. */
function useHiddenByTour(): boolean {
  const [isHidden, setHidden] = useState(false);
  const { eventEmitter } = useTourGuideController(RESULTS_TOUR);
  useTourEvent(eventEmitter, 'stepChange', (step) => {
    if (step?.order === QUESTIONS_TOOLTIP_STEP_ORDER) setHidden(true);
  });
  useTourEvent(eventEmitter, 'stop', () => setHidden(false));
  return isHidden;
}

/** At the foot of a step: leads to its neighbours. */
export function TRStepNavigation({
  onPreviousPress = doNothing,
  previousDisabled = false,
  previousLabel,
  onNextPress = doNothing,
  nextDisabled = false,
  nextLabel,
  isConnected = false,
  showTimer = false,
  handleOnTimeElapsed = doNothing,
  isFullscreen = false,
  showFullscreen = false,
  showComments = false,
  hasComments = true,
  onPressFullscreen,
  onPressComments,
  isLoading = false,
  ...banner
}: TRStepNavigationProps) {
  const [isTimeElapsed, setTimeElapsed] = useState(false);
  const isHiddenByTour = useHiddenByTour();

  const endTime = () => {
    setTimeElapsed(true);
    handleOnTimeElapsed();
  };
  // The neighbour has its own buttons there, and a second press would skip it.
  const leave = (go: () => void) => () => {
    ignoreSecondPress();
    go();
  };
  return (
    <View>
      {showTimer && !isTimeElapsed && <MinTimeBanner {...banner} isFullscreen={isFullscreen} onTimeElapsed={endTime} />}
      {!isFullscreen && !isHiddenByTour && (
        <View style={[styles.bar, isConnected && styles.aboveEdge]} testID="step-navigation">
          <TRTouchableOpacity
            hasNeighbours
            role="button"
            disabled={previousDisabled}
            onPress={leave(onPreviousPress)}
            style={[styles.button, previousDisabled && styles.disabled]}
            testID="step-navigation-previous"
          >
            <Chevron isForward={isRTLMode()} />
            <Label text={previousLabel || t('previous')} testID="step-navigation-previous-text" />
          </TRTouchableOpacity>
          {(showFullscreen || showComments) && (
            <View style={styles.middle}>
              {showFullscreen && (
                <MiddleButton
                  icon="fa-solid fa-expand"
                  label={t('accessibility.general.fullscreen')}
                  disabled={isLoading}
                  onPress={onPressFullscreen}
                  testID="step-navigation-fullscreen"
                />
              )}
              {showComments && (
                <MiddleButton
                  icon={hasComments ? 'fa-solid fa-message-lines' : 'fa-regular fa-message-lines'}
                  label={t('comments')}
                  disabled={isLoading}
                  onPress={onPressComments}
                  testID="step-navigation-comments"
                />
              )}
            </View>
          )}
          <TRTouchableOpacity
            hasNeighbours
            role="button"
            disabled={nextDisabled}
            onPress={leave(onNextPress)}
            style={[styles.button, styles.next, nextDisabled && styles.disabled]}
            testID="step-navigation-next"
          >
            <Label text={nextLabel || t('next')} testID="step-navigation-next-text" />
            <Chevron isForward={!isRTLMode()} />
          </TRTouchableOpacity>
        </View>
      )}
    </View>
  );
}

const color = defaultColors.default.blue.secondary900;

const Chevron = ({ isForward }: { isForward: boolean }) => (
  <TRIcon name={isForward ? 'fa-solid fa-chevron-right' : 'fa-solid fa-chevron-left'} size={12} color={color} />
);

const Label = ({ text, testID }: { text: string; testID: string }) => (
  <TRStyledText align="center" color={color} numberOfLines={1} testID={testID}>
    {text}
  </TRStyledText>
);

interface MiddleButtonProps {
  icon: IconName;
  label: string;
  disabled: boolean;
  onPress?: () => void;
  testID: string;
}

const MiddleButton = ({ icon, label, disabled, onPress, testID }: MiddleButtonProps) => (
  <TRTouchableOpacity
    role="button"
    aria-label={label}
    disabled={disabled}
    onPress={onPress}
    style={disabled && styles.disabled}
    testID={testID}
  >
    <TRIcon name={icon} size={20} color={color} />
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: BAR_HEIGHT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: defaultColors.grey.light,
    backgroundColor: defaultColors.foundations.white,
  },
  aboveEdge: { height: BAR_HEIGHT + BOTTOM_SPACE, paddingBottom: BOTTOM_SPACE },
  button: {
    flex: isTablet ? 0.5 : 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: isTablet ? 'flex-start' : 'center',
    gap: Metrics.GRIDx1,
    paddingHorizontal: isTablet ? Spacing.BIGGER_PADDING : 0,
  },
  next: { justifyContent: isTablet ? 'flex-end' : 'center' },
  middle: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  disabled: { opacity: 0.3 },
});
