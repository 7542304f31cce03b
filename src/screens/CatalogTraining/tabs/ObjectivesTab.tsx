import { StyleSheet, View } from 'react-native';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { objectivesGenerator } from '@/modules/catalogTraining/selectors';
import { useOfTraining } from '../useOfTraining';

export const ObjectivesTab = ({ trainingId }: { trainingId: number }) => (
  <View style={styles.text}>
    <TRHtmlRenderer
      html={useOfTraining(objectivesGenerator, trainingId)}
      shouldAdjustImages
      shouldNavigateToImageOnPress
    />
  </View>
);

const styles = StyleSheet.create({ text: { minHeight: 180 } });
