import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { runChecksOnLogin } from '@/modules/authentication/actions';

/** Begins each session: the checks lead on, to the tabs or to what the user has to pass first. */
export function RedirectionScreen() {
  const dispatch = useDispatch();
  useEffect(() => void dispatch(runChecksOnLogin()), [dispatch]);

  return (
    <View style={styles.screen} testID="redirection-screen">
      <TRLoader />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
