import { StyleSheet } from 'react-native';
import { TRIframely } from '@/components/media/TRIframely/TRIframely';
import { PageFrame } from './PageFrame';

interface TRStepIframelyStepProps {
  url: string;
  stepHasDescription?: boolean;
}

/** A document of another site. */
export const TRStepIframelyStep = ({ url, stepHasDescription }: TRStepIframelyStepProps) => (
  <PageFrame stepHasDescription={stepHasDescription}>
    <TRIframely url={url} containerStyle={styles.card} />
  </PageFrame>
);

const styles = StyleSheet.create({ card: { flex: 1 } });
