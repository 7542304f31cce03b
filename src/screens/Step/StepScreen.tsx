import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRStepNavigation } from '@/components/courses/TRStepNavigation/TRStepNavigation';
import { Interruption } from '@/components/hooks/useIsInSight';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { StepType } from '@/modules/steps/constants';
import { goToNextElement, goToPreviousElement } from '@/modules/steps/elementActions';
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
import { useStepLife } from './useStepLife';
import { useStepTime } from './useStepTime';

type Window = 'comments' | 'time' | undefined;

/** In points from the edge where reading starts. Further inside a finger moves what the step shows. */
const SWIPE_AREA = 20;

/** One step of a course, and the ways to its neighbours. */
export function StepScreen(params: StepParams) {
  const { trainingId, stepId, title, displayOnlyDownloadedContent = false } = params;
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const screenOrientation = useScreenOrientation();
  const inputs = useStepInputs(params);
  const { type, isDone, status, isFilesUploadLoading } = inputs;
  const rules = deriveRules(inputs, isConnected);
  const { isMinTimeRunning, isVideoLike, hasDescription } = rules;

  const [isFullscreen, setFullscreen] = useState(false);
  const [openWindow, setOpenWindow] = useState<Window>();
  const [download, setDownload] = useState<{ box: DownloadableBox }>();
  const options = useRef<Pick<SheetHandle, 'show'>>(null);

  const time = useStepTime(params, inputs, rules);
  const { isAsking, leave, goOn, stay, setNavigationForwardAction } = useLeaving({
    mustAsk: time.wouldBeLost,
    onAsk: time.interrupt,
    // What is saved meanwhile is shown below the comments.
    onLeave: () => setOpenWindow(undefined),
  });
  const goBack = () => {
    if (!isFilesUploadLoading) leave(NavigationService.goBack);
  };
  useBackButton(goBack);
  useStepLife(params, inputs);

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
  // Nobody is asked after a swipe, and the player of a package would not have saved.
  const isLeavingFree = time.isElapsed && !isFilesUploadLoading && type !== StepType.Scorm;
  useLayoutEffect(() => {
    setOptions({
      headerShown: !isFullscreen,
      gestureEnabled: isLeavingFree,
      gestureResponseDistance: SWIPE_AREA,
    });
  }, [setOptions, isFullscreen, isLeavingFree]);

  const isInterrupted = isAsking || openWindow === 'time';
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
    isMinTimePaused: isInterrupted,
    isTimeElapsed: time.isElapsed,
    hasTimeToSpend: inputs.hasTimeToSpend,
    showDownloadButton: (box) => setDownload({ box }),
    onFullScreen: showFullscreen,
    setNavigationForwardAction,
    onShouldPauseMinTimeSpent: time.followPlayer,
  };

  const move = (creator: typeof goToNextElement | typeof goToPreviousElement) => () =>
    void dispatch(creator('step', stepId, trainingId, displayOnlyDownloadedContent));
  const goNext = () => leave(inputs.isLastDownloaded ? NavigationService.goBack : move(goToNextElement));
  const bottomSpace = isFullscreen && !isVideoLike && isConnected ? DeviceInsets.getBottomSpace() : 0;

  return (
    <View style={[styles.page, { paddingBottom: bottomSpace }]} testID="step-screen">
      {!DeviceInsets.hasNotch && <StatusBar hidden={isFullscreen} animated />}
      {isFullscreen && DeviceInsets.hasNotch && !isVideoLike && <TRStatusBarSpacer />}
      {isFullscreen && !isVideoLike && <TRStepFullScreenExitHeader onFullscreenExit={() => showFullscreen(false)} />}
      <Interruption value={isInterrupted}>
        <StepArea inputs={inputs} player={player} isVideoLike={isVideoLike} />
      </Interruption>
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
        shouldPauseTimer={isInterrupted || time.isPaused}
        onCurrentTimer={time.onTick}
        handleOnTimeElapsed={time.onElapsed}
        onOpenMinTimeInfoModal={() => {
          time.readClock();
          setOpenWindow('time');
        }}
      />
      <TROverlayLoader show={inputs.isSendLoading} />
      <LeaveEarlyModal
        isVisible={isAsking}
        timeLeft={time.timeLeft}
        onLeave={goOn}
        onStay={() => {
          stay();
          time.goOn();
        }}
      />
      <MinTimeInfoModal
        isVisible={openWindow === 'time'}
        isSequential={inputs.isSequential}
        timeLeft={time.timeLeft}
        onClose={() => {
          setOpenWindow(undefined);
          time.goOn();
        }}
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
        leave={leave}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
});
