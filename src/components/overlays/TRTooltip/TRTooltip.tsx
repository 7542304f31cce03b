import { type Ref, useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { TRImage } from '@/components/media/TRImage/TRImage';
import type { TooltipHandle } from '@/components/overlays/TourGuide/types';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import bot from '@/images/illu/bot.png';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { AnalyticsService } from '@/services/AnalyticsService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { readStepText } from './stepText';
import { DO_NOT_SHOW_OTHER_TOURS, IS_LAST_STEP, type StopReason } from './stopReasons';

interface TRTooltipProps {
  ref?: Ref<TooltipHandle>;
  /** Its text is written by `writeStepText`. */
  currentStep: { text: string };
  isLastStep?: boolean;
  handleNext?: () => void;
  handleStop?: (reason: StopReason) => void;
  numberOfSteps?: number;
  currentStepNumber?: number;
  tourKey?: string;
  /** Larger and centred, without a counter. */
  isIntroduction?: boolean;
  /** Of the main button. */
  buttonText?: string;
  /** All that the main button does. */
  onPress?: () => void;
  /** Takes the place of `handleStop` when the user skips. */
  onClose?: () => void;
  backgroundContainer?: StyleProp<ViewStyle>;
}

function useWidth(): number {
  const { screenWidth } = useScreenDimensions(true);
  return screenWidth - (useIsLandscape() ? 80 : 32);
}

/** The tooltip of every tour. It also stands alone, for announcements. */
export function TRTooltip({
  ref,
  currentStep,
  isLastStep = false,
  handleNext = doNothing,
  handleStop = doNothing,
  numberOfSteps = 0,
  currentStepNumber = 0,
  tourKey,
  isIntroduction = false,
  buttonText,
  onPress,
  onClose,
  backgroundContainer,
}: TRTooltipProps) {
  const width = useWidth();
  const { primary } = useCustomizationColors();
  const { title, description } = readStepText(currentStep.text);
  const look = isIntroduction ? introduction : usual;

  const skip = () => {
    AnalyticsService.logEvent('ProductTourSkipped', {
      tour_type: tourKey,
      current_step: currentStepNumber,
      total_steps: numberOfSteps,
    });
    if (onClose) onClose();
    else handleStop(DO_NOT_SHOW_OTHER_TOURS);
  };
  const finish = () => {
    AnalyticsService.logEvent('ProductTourFinished', { tour_type: tourKey });
    handleStop(IS_LAST_STEP);
  };
  const pressMain = onPress ?? (isLastStep ? finish : handleNext);
  useImperativeHandle(ref, () => ({ leave: isLastStep ? pressMain : skip }));

  return (
    <View style={backgroundContainer}>
      <View style={[styles.box, look.box, { width }]} testID="tour-tooltip">
        <View style={look.header}>
          <TRImage source={bot} style={look.picture} />
          <TRStyledText
            role="heading"
            type={isIntroduction ? 'lBold' : 'mBold'}
            align="center"
            numberOfLines={2}
            style={styles.title}
          >
            {title}
          </TRStyledText>
          {!isIntroduction && numberOfSteps > 1 && (
            <TRStyledText
              type="sSemiBold"
              align="right"
              color={defaultColors.grey.medium}
              numberOfLines={1}
              style={styles.counter}
              testID="tour-counter"
            >
              {`${currentStepNumber}/${numberOfSteps}`}
            </TRStyledText>
          )}
        </View>
        <TRStyledText type="regular" style={look.description}>
          {description}
        </TRStyledText>
        <View style={[styles.buttons, look.buttons]}>
          <View style={look.skipPlace}>
            {!isLastStep && (
              <TRTouchableOpacity
                role="button"
                aria-label={t('tour.skip_tour')}
                onPress={skip}
                style={look.skip}
                testID="tour-skip-button"
              >
                <TRStyledText type="largeButton" color={primary} numberOfLines={1}>
                  {toCapitals(t('tour.skip_tour'))}
                </TRStyledText>
              </TRTouchableOpacity>
            )}
          </View>
          <TRButton
            text={buttonText ?? t(isLastStep ? 'got_it' : 'next')}
            onPress={pressMain}
            testID="tour-main-button"
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...highContrast.hiddenEdge, borderRadius: 8, backgroundColor: defaultColors.foundations.white },
  title: { flexShrink: 1 },
  counter: { flexGrow: 1, flexShrink: 0, marginStart: 12 },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});

const usual = StyleSheet.create({
  box: { padding: Metrics.GRIDx5 - 1 },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 20 },
  picture: { width: 24, height: 18, marginEnd: 12 },
  description: { lineHeight: 24 },
  buttons: { marginTop: 16 },
  skipPlace: { flex: 1 },
  skip: { alignSelf: 'flex-start' },
});

const introduction = StyleSheet.create({
  box: { padding: 24, alignItems: 'center' },
  header: { alignItems: 'center' },
  picture: { width: 40, height: 30 },
  description: { textAlign: 'center' },
  buttons: { marginTop: 24 },
  skipPlace: {},
  skip: { marginEnd: 24 },
});
