import { Button, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { ToastsService } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';

/** A screen to try things on. No route leads here. */
export const Playground = () => (
  <SafeAreaView style={styles.screen}>
    <TRStyledText>Playground Screen</TRStyledText>
    <Button title="Try now!" onPress={() => ToastsService.showSuccess('TEST!')} />
  </SafeAreaView>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: defaultColors.foundations.white } });
