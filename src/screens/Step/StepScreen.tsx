import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRStepNavigation } from '@/components/courses/TRStepNavigation/TRStepNavigation';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { StepType } from '@/modules/steps/constants';
import { goToNextElement, goToPreviousElement } from '@/modules/steps/elementActions';
import {
  startSessionTimeTracking,
  stopSessionTimeTracking,
  updateUserstepstate,
} from '@/modules/steps/trackingActions';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useHeader } from '@/utils/navigation/screenOptions';
import { BottomSheetOptions } from './BottomSheetOptions';
import { StepComments } from './comments/StepComments';
import { StepArea } from './StepArea';
import { useStepInputs } from './stepInputs';
import { deriveRules } from './stepRules';
import { LeaveEarlyModal, MinTimeInfoModal } from './TimeModals';
import { TRStepFullScreenExitHeader } from './TRStepFullScreenExitHeader';
import type { DownloadableBox, StepParams, StepPlayerProps } from './types';
import { useBackButton, useLeaving } from './useLeaving';
import { useStepLife, useTimeWithApp } from './useStepLife';

type Window = 'comments' | 'time' | undefined;

const HAS_NOTCH = DeviceInsets.getHorizontalSpace() > 0;

/** One step of a course, and the ways to its neighbours. */
export function StepScreen(params: StepParams) {
  const { trainingId, stepId, title, displayOnlyDownloadedContent = false } = params;
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const screenOrientation = useScreenOrientation();
  const inputs = useStepInputs(params);
  const { type, isDone, status, hasTimeToSpend, isFilesUploadLoading } = inputs;
  const rules = deriveRules(inputs, isConnected);
  const { isTimeAutomatic, isMinTimeRunning, isVideoLike, hasDescription } = rules;

  const [isFullscreen, setFullscreen] = useState(false);
  const [openWindow, setOpenWindow] = useState<Window>();
  const [download, setDownload] = useState<{ box: DownloadableBox }>();
  const [isPausedByPlayer, setPausedByPlayer] = useState(!isTimeAutomatic);
  const [hasCountedDown, setCountedDown] = useState(false);
  // Told every second, and shown only in windows, during which it stands still.
  const clock = useRef({ text: '', secondsLeft: inputs.secondsToSpend });
  const [timeLeft, setTimeLeft] = useState('');
  const options = useRef<Pick<SheetHandle, 'show'>>(null);

  const startTime = () => void dispatch(startSessionTimeTracking(stepId, trainingId));
  const stopTime = () => void dispatch(stopSessionTimeTracking());

  const { isAsking, leave, goOn, stay, setNavigationForwardAction } = useLeaving({
    mustAsk: () => isMinTimeRunning && clock.current.secondsLeft > 0 && rules.canBeHeldBack,
    onAsk: () => {
      setTimeLeft(clock.current.text);
      if (isTimeAutomatic) stopTime();
    },
  });
  const goBack = () => {
    if (!isFilesUploadLoading) leave(NavigationService.goBack);
  };
  useBackButton(goBack);
  useStepLife(trainingId, stepId, type);
  useTimeWithApp(trainingId, stepId, inputs.isTracking && isTimeAutomatic);

  const showFullscreen = (isEntering: boolean) => {
    setFullscreen(isEntering);
    if (!isEntering) return;
    setOpenWindow(undefined);
    AnalyticsService.logEvent(EventName.StepFullScreenModeClicked, { stepId, trainingId, stepType: type });
  };
  const isFocused = useIsFocused();
  if (isFullscreen && !isFocused) setFullscreen(false);

  useHeader({
    title,
    titleColor: defaultColors.default.blue.secondary900,
    hideBackButton: isFilesUploadLoading,
    onBackPress: goBack,
    headerRight: !isFilesUploadLoading && (
      <TRTouchableOpacity
        role="button"
        aria-label={t('actions')}
        onPress={() => options.current?.show()}
        style={{ marginEnd: Metrics.STEP_SCREEN.right }}
        testID="step-options-button"
      >
        <TRIcon name="fa-solid fa-ellipsis-vertical" size={18} color={defaultColors.grey.medium} />
      </TRTouchableOpacity>
    ),
  });
  const { setOptions } = useNavigation();
  useLayoutEffect(() => {
    // A swipe would leave the package's player before it has saved.
    setOptions({ headerShown: !isFullscreen, gestureEnabled: type !== StepType.Scorm });
  }, [setOptions, isFullscreen, type]);

  const isVideoFullScreen = isFullscreen && isVideoLike;
  const player: Omit<StepPlayerProps, 'type'> = {
    stepTitle: title,
    trainingId,
    stepId,
    screenOrientation,
    isFullscreen,
    stepHasDescription: hasDescription && !isVideoFullScreen,
    hasDescription,
    isForwardingVideosRestricted: inputs.isForwardingVideosRestricted,
    isDone,
    status,
    isMinTimePaused: isAsking || openWindow === 'time',
    isTimeElapsed: !isMinTimeRunning || hasCountedDown,
    hasTimeToSpend,
    showDownloadButton: (box) => setDownload({ box }),
    onFullScreen: showFullscreen,
    setNavigationForwardAction,
    onShouldPauseMinTimeSpent: (isPaused) => {
      setPausedByPlayer(isPaused);
      if (isPaused) stopTime();
      else startTime();
    },
  };

  const move = (creator: typeof goToNextElement | typeof goToPreviousElement) => () =>
    void dispatch(creator('step', stepId, trainingId, displayOnlyDownloadedContent));
  const goNext = () => {
    if (inputs.isLastDownloaded) NavigationService.goBack();
    else leave(move(goToNextElement));
  };
  const closeTimeWindow = () => {
    setOpenWindow(undefined);
    if (isTimeAutomatic) startTime();
  };
  const bottomSpace = isFullscreen && !isVideoLike && isConnected ? DeviceInsets.getBottomSpace() : 0;

  return (
    <View style={[styles.page, { paddingBottom: bottomSpace }]} testID="step-screen">
      {!HAS_NOTCH && <StatusBar hidden={isFullscreen} animated />}
      {isFullscreen && HAS_NOTCH && !isVideoLike && <TRStatusBarSpacer />}
      {isFullscreen && !isVideoLike && <TRStepFullScreenExitHeader onFullscreenExit={() => showFullscreen(false)} />}
      <StepArea inputs={inputs} player={player} isVideoFullScreen={isVideoFullScreen} />
      <TRStepNavigation
        onPreviousPress={() => leave(move(goToPreviousElement))}
        previousDisabled={!inputs.hasPrevious || isFilesUploadLoading}
        onNextPress={goNext}
        nextDisabled={
          !inputs.hasNext || inputs.isLoading || (isMinTimeRunning && inputs.isSequential) || isFilesUploadLoading
        }
        nextLabel={inputs.isLastStep ? t('finish') : undefined}
        isConnected={isConnected}
        isLoading={inputs.isLoading}
        isFullscreen={isFullscreen}
        isVideoFullScreen={isVideoFullScreen}
        showFullscreen={rules.canBeFullscreen}
        onPressFullscreen={() => showFullscreen(true)}
        showComments={inputs.isAccessible && inputs.canComment}
        onPressComments={() => {
          AnalyticsService.logEvent(EventName.StepCommentsOpened, { stepId, trainingId });
          setOpenWindow('comments');
        }}
        showTimer={isMinTimeRunning}
        timer={inputs.secondsToSpend}
        shouldPauseTimer={isAsking || openWindow === 'time' || isPausedByPlayer}
        onCurrentTimer={(text, secondsLeft) => {
          clock.current = { text, secondsLeft };
        }}
        handleOnTimeElapsed={() => {
          setCountedDown(true);
          if (isTimeAutomatic && type) dispatch(updateUserstepstate(stepId, type, trainingId, hasTimeToSpend));
        }}
        onOpenMinTimeInfoModal={() => {
          setTimeLeft(clock.current.text);
          setOpenWindow('time');
        }}
      />
      <TROverlayLoader show={inputs.isSendLoading} />
      <LeaveEarlyModal
        isVisible={isAsking}
        timeLeft={timeLeft}
        onLeave={goOn}
        onStay={() => {
          stay();
          if (isTimeAutomatic) startTime();
        }}
      />
      <MinTimeInfoModal
        isVisible={openWindow === 'time'}
        isSequential={inputs.isSequential}
        timeLeft={timeLeft}
        onClose={closeTimeWindow}
      />
      {inputs.canComment && (
        <StepComments
          stepId={stepId}
          isShown={openWindow === 'comments' && !isFullscreen}
          onClose={() => setOpenWindow(undefined)}
        />
      )}
      <BottomSheetOptions
        bottomSheetRef={options}
        title={title}
        trainingId={trainingId}
        stepId={stepId}
        download={download}
        isDocumentDownloading={inputs.isDocumentDownloading}
        externalAccessUrl={inputs.externalAccessUrl}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
});
