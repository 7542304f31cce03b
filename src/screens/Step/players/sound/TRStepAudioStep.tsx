import { StyleSheet, View } from 'react-native';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRAudioPlayer } from '@/components/players/TRAudioPlayer/TRAudioPlayer';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Metrics } from '@/theme/Metrics';
import { useSteadyAddress } from '../useSteadyAddress';

interface TRStepAudioStepProps {
  content?: { url: string };
  /** Reports that the step is done. */
  validateStep?: () => void;
  sendStepData?: (name: string, value: string) => void;
}

/** A sound in the middle of its step. */
export function TRStepAudioStep({ content, validateStep, sendStepData }: TRStepAudioStepProps) {
  const { primary } = useCustomizationColors();
  const { address, notePlaying } = useSteadyAddress(content?.url ?? '');
  if (!content) return null;

  const report = (activity: string) => () => sendStepData?.('training.step.activity', activity);
  const complete = () => {
    validateStep?.();
    report('complete')();
  };
  return (
    <TRScrollView contentContainerStyle={styles.page}>
      <View style={Metrics.LOGIN_INPUT_WIDTH}>
        <TRAudioPlayer
          key={address}
          src={address}
          primary={primary}
          onPlay={() => {
            notePlaying();
            report('play')();
          }}
          onPause={report('pause')}
          onMute={report('mute')}
          onComplete={complete}
        />
      </View>
    </TRScrollView>
  );
}

const styles = StyleSheet.create({ page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' } });
