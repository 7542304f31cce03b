import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRAlertMessage } from '@/components/overlays/TRAlertMessage/TRAlertMessage';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { fetchStep } from '@/modules/steps/actions';
import { storeTrainingSequentialBoardSystemMessage } from '@/modules/trainings/actions';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Description } from './Description';
import { StepPlayers, UnsupportedStep } from './StepPlayers';
import type { StepInputs } from './stepInputs';
import { showsTimeMessage } from './stepRules';
import { TRStepCountdown } from './TRStepCountdown';
import type { StepPlayerProps } from './types';

interface StepAreaProps {
  inputs: StepInputs;
  player: Omit<StepPlayerProps, 'type'>;
  /** The film player shows the step. */
  isVideoLike: boolean;
}

/** What fills the screen above the bar: the player, or why there is none. */
export const StepArea = (props: StepAreaProps) => (
  <View style={styles.area}>
    <AreaContent {...props} />
  </View>
);

function AreaContent({ inputs, player, isVideoLike }: StepAreaProps) {
  const dispatch = useDispatch();
  const { type, content, isAccessible, delayDate, isLoading, isError } = inputs;
  if (!isAccessible) return <TRStepCountdown trainingId={player.trainingId} delayDate={delayDate} />;
  if (isLoading) return <TRLoader />;
  if (isError && inputs.isInvalidType) return <UnsupportedStep />;
  if (isError) {
    const retry = () => void dispatch(fetchStep(player.trainingId, player.stepId, true));
    return <StepFailure isUnavailable={inputs.isUnavailable} onRetry={retry} />;
  }

  const Player = type && StepPlayers[type];
  if (!content || !type || !Player) return null;
  const isLandscape = Metrics.isLandscape(player.screenOrientation);
  return (
    <View style={[styles.area, isLandscape && styles.besideNotch]}>
      {showsTimeMessage(inputs) && !player.isTimeElapsed && !(isVideoLike && player.isFullscreen) && (
        <TRAlertMessage
          text={t('min_time_to_spent_information')}
          containerStyle={styles.message}
          onDismiss={() => void dispatch(storeTrainingSequentialBoardSystemMessage(player.trainingId))}
        />
      )}
      {player.hasDescription ? (
        <TRScrollView bounces={false} contentContainerStyle={isVideoLike ? styles.filmPage : styles.page}>
          {!player.isFullscreen && <Description content={content.trainingStepDescription} />}
          {/* The same one, whether it fills the screen or not: a new one would begin anew. */}
          <Player {...player} type={type} />
        </TRScrollView>
      ) : (
        <Player {...player} type={type} />
      )}
    </View>
  );
}

function StepFailure({ isUnavailable, onRetry }: { isUnavailable: boolean; onRetry: () => void }) {
  if (!useIsConnected()) {
    return <TREmptyContent iconName="fa-solid fa-wifi-slash" text={t('no_connection')} testID="step-failed" />;
  }
  if (!isUnavailable) return <LoadFailure onRetry={onRetry} testID="step-failed" />;
  const text = t('error_page.general_error.title');
  return <TREmptyContent iconName="fa-solid fa-face-frown" text={text} testID="step-failed" />;
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  page: { flexGrow: 1 },
  // Nobody has to scroll to a film's controls, unless the window is very low.
  filmPage: { flex: 1, minHeight: 400 },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
  message: { margin: Metrics.GRIDx2 },
});
