import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';

/** Stands there while the saved session is checked. */
export const ReconnectionScreen = () => (
  <View style={styles.screen} testID="reconnection-screen">
    <TRLoader />
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
