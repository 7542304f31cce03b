import { StyleSheet, View } from 'react-native';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { objectivesGenerator } from '@/modules/catalogTraining/selectors';

export const ObjectivesTab = ({ trainingId }: { trainingId: number }) => (
  <View style={styles.text}>
    <TRHtmlRenderer
      html={useOwnSelector(objectivesGenerator, trainingId)}
      shouldAdjustImages
      shouldNavigateToImageOnPress
    />
  </View>
);

const styles = StyleSheet.create({ text: { minHeight: 180 } });
