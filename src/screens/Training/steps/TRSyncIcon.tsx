import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { defaultColors } from '@/theme/colors';
import { Turning } from './turning';

const SIZE = 45;

/** In the place of a step's icon, while the learner's progress in it is on its way to the platform. */
export const TRSyncIcon = () => (
  <View style={styles.circle}>
    <Turning>
      <TRIcon name="fa-solid fa-rotate" size={0.6 * SIZE} color={defaultColors.foundations.white} />
    </Turning>
  </View>
);

const styles = StyleSheet.create({
  circle: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: defaultColors.default.blue.secondary900,
  },
});
